(window.ATLAS = window.ATLAS || {})["fb-goal-back"] = {
  "image": "fb-goal-back.webp",
  "frames": [
    {"x":0,"y":0,"w":746,"h":259,"ax":373,"ay":252.9},
    {"x":0,"y":261,"w":728,"h":243,"ax":364,"ay":241.9},
    {"x":0,"y":506,"w":513,"h":180,"ax":257,"ay":174.7},
    {"x":0,"y":688,"w":502,"h":170,"ax":251,"ay":167.7}
  ],
  "anims": {"near-frame":[0],"near-net":[1],"far-frame":[2],"far-net":[3]},
  "fps": {"near-frame":1,"near-net":1,"far-frame":1,"far-net":1},
  "views": {"near":{"dist_m":14.5,"cam_h_m":2.6,"ppm":98.36},"far":{"dist_m":25,"cam_h_m":2.6,"ppm":67.62}}
};
