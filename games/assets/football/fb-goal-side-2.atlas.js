(window.ATLAS = window.ATLAS || {})["fb-goal-side-2"] = {
  "image": "fb-goal-side-2.webp",
  "frames": [
    {"x":0,"y":310,"w":143,"h":307,"ax":9.4,"ay":240.3},
    {"x":0,"y":0,"w":143,"h":308,"ax":9.4,"ay":240.3}
  ],
  "anims": {"back":[0],"front":[1]},
  "fps": {"back":1,"front":1},
  "ppm": 70.93,
  "pts": {"near_post_bottom":[0,62.8],"near_post_top":[0,-105.2],"far_post_bottom":[0,-62.8],"far_post_top":[0,-230.8],"net_back_bottom":[127.6,0]}
};
