(window.ATLAS = window.ATLAS || {})["sh-spray-cel-heart-costume-shine"] = {
  "image": "sh-spray-cel-heart-costume-shine.webp",
  "frames": [
    {"x":340,"y":0,"w":144,"h":230,"ax":71,"ay":243},
    {"x":852,"y":0,"w":121,"h":226,"ax":55,"ay":239},
    {"x":975,"y":0,"w":121,"h":226,"ax":54,"ay":239},
    {"x":486,"y":0,"w":120,"h":227,"ax":52,"ay":239},
    {"x":608,"y":0,"w":120,"h":227,"ax":51,"ay":239},
    {"x":730,"y":0,"w":120,"h":227,"ax":53,"ay":240},
    {"x":0,"y":0,"w":145,"h":231,"ax":85,"ay":244},
    {"x":147,"y":0,"w":191,"h":231,"ax":90,"ay":244}
  ],
  "anims": {"heart":[0,1,2,3,4,5,6,7]},
  "fps": {"heart":10},
  "ppm": 178
};
