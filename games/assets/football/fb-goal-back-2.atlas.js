(window.ATLAS = window.ATLAS || {})["fb-goal-back-2"] = {
  "image": "fb-goal-back-2.webp",
  "frames": [
    {"x":0,"y":384,"w":386,"h":136,"ax":193,"ay":132.9},
    {"x":0,"y":522,"w":378,"h":129,"ax":189,"ay":128.4},
    {"x":388,"y":384,"w":387,"h":136,"ax":193.5,"ay":132.9},
    {"x":380,"y":522,"w":378,"h":129,"ax":189,"ay":128.4},
    {"x":0,"y":0,"w":560,"h":195,"ax":280,"ay":190.4},
    {"x":0,"y":197,"w":547,"h":185,"ax":273.5,"ay":184.1},
    {"x":562,"y":0,"w":561,"h":195,"ax":280.5,"ay":190.4},
    {"x":549,"y":197,"w":545,"h":185,"ax":272.5,"ay":184.1}
  ],
  "anims": {"far-o15-frame":[0],"far-o15-net":[1],"far-o30-frame":[2],"far-o30-net":[3],"near-o15-frame":[4],"near-o15-net":[5],"near-o30-frame":[6],"near-o30-net":[7]},
  "fps": {"far-o15-frame":1,"far-o15-net":1,"far-o30-frame":1,"far-o30-net":1,"near-o15-frame":1,"near-o15-net":1,"near-o30-frame":1,"near-o30-net":1},
  "of": "fb-goal-back",
  "views": {"far-o15":{"dist_m":25,"cam_h_m":2.6,"cam_dx_m":1.5,"ppm":50.72},"far-o30":{"dist_m":25,"cam_h_m":2.6,"cam_dx_m":3,"ppm":50.72},"near-o15":{"dist_m":14.5,"cam_h_m":2.6,"cam_dx_m":1.5,"ppm":73.77},"near-o30":{"dist_m":14.5,"cam_h_m":2.6,"cam_dx_m":3,"ppm":73.77}}
};
