(window.ATLAS = window.ATLAS || {})["shl-decor"] = {
  "image": "shl-decor.webp",
  "frames": [
    {"x":336,"y":0,"w":158,"h":172,"ax":79,"ay":86},
    {"x":0,"y":401,"w":206,"h":112,"ax":103,"ay":53},
    {"x":0,"y":243,"w":156,"h":156,"ax":78,"ay":78},
    {"x":540,"y":243,"w":196,"h":142,"ax":98,"ay":71},
    {"x":158,"y":243,"w":380,"h":154,"ax":190,"ay":154},
    {"x":0,"y":0,"w":146,"h":241,"ax":73,"ay":241},
    {"x":148,"y":0,"w":186,"h":192,"ax":93,"ay":96},
    {"x":496,"y":0,"w":158,"h":170,"ax":79,"ay":170},
    {"x":208,"y":401,"w":380,"h":78,"ax":190,"ay":5}
  ],
  "anims": {"winter":[0],"sea":[1],"night":[2],"space":[3],"city":[4],"forest":[5],"summer":[6],"home":[7],"circus":[8]},
  "fps": {},
  "note": "One picture a theme. City and circus join sideways; city, forest and home stand on their anchor."
};
