// Holds the boots layer of fb-cel-knees-tv, packed in two rows at y 0 and 47; ax falls from 32 to
// -9 across the steps, so code reading it must accept negative values.
(window.ATLAS = window.ATLAS || {})["fb-cel-knees-tv-boots"] = {
  "image": "fb-cel-knees-tv-boots.webp",
  "mask": "fb-cel-knees-tv-boots-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":62,"h":45,"ax":32,"ay":39},
    {"x":64,"y":0,"w":37,"h":28,"ax":21,"ay":35},
    {"x":103,"y":0,"w":19,"h":26,"ax":21,"ay":22},
    {"x":124,"y":0,"w":27,"h":26,"ax":10,"ay":19},
    {"x":0,"y":47,"w":38,"h":26,"ax":2,"ay":17},
    {"x":40,"y":47,"w":37,"h":26,"ax":-5,"ay":16},
    {"x":79,"y":47,"w":38,"h":26,"ax":-8,"ay":15},
    {"x":119,"y":47,"w":37,"h":26,"ax":-9,"ay":15}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-knees-tv",
  "layer": "boots"
};
