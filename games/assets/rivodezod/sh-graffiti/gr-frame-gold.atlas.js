(window.ATLAS = window.ATLAS || {})["gr-frame-gold"] = {
  "image": "gr-frame-gold.webp",
  "frames": [
    {"x":0,"y":130,"w":74,"h":74,"ax":14,"ay":14},
    {"x":76,"y":130,"w":74,"h":74,"ax":60,"ay":14},
    {"x":0,"y":206,"w":74,"h":72,"ax":14,"ay":58},
    {"x":76,"y":206,"w":74,"h":72,"ax":60,"ay":58},
    {"x":0,"y":280,"w":128,"h":51,"ax":64,"ay":5},
    {"x":0,"y":333,"w":128,"h":51,"ax":64,"ay":46},
    {"x":0,"y":0,"w":51,"h":128,"ax":5,"ay":64},
    {"x":53,"y":0,"w":51,"h":128,"ax":46,"ay":64}
  ],
  "anims": {"tl":[0],"tr":[1],"bl":[2],"br":[3],"top":[4],"bottom":[5],"left":[6],"right":[7]},
  "fps": {"tl":1,"tr":1,"bl":1,"br":1,"top":1,"bottom":1,"left":1,"right":1},
  "band": 42,
  "note": "Corners and edges, anchored on the outer rim; edges are stretched. band: their width."
};
