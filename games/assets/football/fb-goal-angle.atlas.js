(window.ATLAS = window.ATLAS || {})["fb-goal-angle"] = {
  "image": "fb-goal-angle.webp",
  "frames": [
    {"x":0,"y":0,"w":777,"h":413,"ax":0,"ay":0},
    {"x":0,"y":415,"w":766,"h":393,"ax":0,"ay":0}
  ],
  "anims": {"frame":[0],"net":[1]},
  "fps": {"frame":1,"net":1},
  "bg": "bg-angle",
  "place": [
    [0,963],
    [0,976]
  ]
};
