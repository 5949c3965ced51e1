(window.ATLAS = window.ATLAS || {})["fb-dummy"] = {
  "image": "fb-dummy.webp",
  "frames": [
    {"x":0,"y":0,"w":98,"h":234,"ax":48.9,"ay":222.6},
    {"x":100,"y":0,"w":78,"h":208,"ax":46.9,"ay":201.6},
    {"x":180,"y":0,"w":72,"h":205,"ax":30.9,"ay":198.6}
  ],
  "anims": {"stand":[0],"hit":[1,2]},
  "fps": {"stand":1,"hit":14},
  "ppm": 111.46,
  "ref": "fb-wall"
};
