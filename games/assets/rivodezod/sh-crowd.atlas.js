(window.ATLAS = window.ATLAS || {})["sh-crowd"] = {
  "image": "sh-crowd.webp",
  "frames": [
    {"x":0,"y":0,"w":1114,"h":177,"ax":557,"ay":202.8},
    {"x":0,"y":179,"w":1114,"h":177,"ax":557,"ay":202.8},
    {"x":0,"y":358,"w":1114,"h":177,"ax":557,"ay":202.8},
    {"x":0,"y":537,"w":1114,"h":177,"ax":557,"ay":202.8}
  ],
  "anims": {"sway":[0,1],"sway_gold":[2,3]},
  "fps": {"sway":2,"sway_gold":2},
  "note": "The front row from behind; ay is where the shoulders leave the picture."
};
