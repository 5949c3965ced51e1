(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-face-socks"] = {
  "image": "fb-cel-kometa-face-socks.webp",
  "mask": "fb-cel-kometa-face-socks-mask.webp",
  "frames": [
    {"x":74,"y":139,"w":130,"h":51,"ax":55,"ay":61},
    {"x":95,"y":194,"w":47,"h":39,"ax":34,"ay":81},
    {"x":144,"y":194,"w":47,"h":33,"ax":-43,"ay":64},
    {"x":97,"y":80,"w":80,"h":53,"ax":16,"ay":155},
    {"x":0,"y":80,"w":95,"h":57,"ax":-29,"ay":126},
    {"x":0,"y":139,"w":72,"h":53,"ax":-53,"ay":90},
    {"x":92,"y":0,"w":91,"h":58,"ax":-43,"ay":95},
    {"x":0,"y":0,"w":90,"h":78,"ax":-38,"ay":105},
    {"x":0,"y":194,"w":93,"h":49,"ax":-35,"ay":102}
  ],
  "anims": {"socks":[[0],[1,2],[3],[4],[5],[6],[7],[8]]},
  "fps": {},
  "of": "fb-cel-kometa-face",
  "layer": "socks"
};
