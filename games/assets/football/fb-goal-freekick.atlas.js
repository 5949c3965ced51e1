(window.ATLAS = window.ATLAS || {})["fb-goal-freekick"] = {
  "image": "fb-goal-freekick.webp",
  "frames": [
    {"x":0,"y":0,"w":590,"h":208,"ax":0,"ay":0},
    {"x":0,"y":210,"w":576,"h":195,"ax":0,"ay":0}
  ],
  "anims": {"frame":[0],"net":[1]},
  "fps": {"frame":1,"net":1},
  "bg": "bg-freekick",
  "place": [
    [247,1178],
    [254,1188]
  ]
};
