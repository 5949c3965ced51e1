(window.ATLAS = window.ATLAS || {})["sh-spray-cel-bow-costume-shine"] = {
  "image": "sh-spray-cel-bow-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":187,"h":142,"ax":92,"ay":156},
    {"x":189,"y":0,"w":163,"h":142,"ax":94,"ay":155},
    {"x":671,"y":0,"w":164,"h":123,"ax":89,"ay":137},
    {"x":523,"y":0,"w":146,"h":125,"ax":73,"ay":138},
    {"x":523,"y":0,"w":146,"h":125,"ax":73,"ay":138},
    {"x":354,"y":0,"w":167,"h":135,"ax":95,"ay":149}
  ],
  "anims": {"bow":[0,1,2,3,4,5]},
  "fps": {"bow":10},
  "ppm": 165
};
