(window.ATLAS = window.ATLAS || {})["sh-spray-cel-bow-costume"] = {
  "image": "sh-spray-cel-bow-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":144,"h":230,"ax":71,"ay":243},
    {"x":146,"y":0,"w":128,"h":229,"ax":74,"ay":241},
    {"x":410,"y":0,"w":135,"h":214,"ax":75,"ay":226},
    {"x":547,"y":0,"w":122,"h":185,"ax":60,"ay":198},
    {"x":547,"y":0,"w":122,"h":185,"ax":60,"ay":198},
    {"x":276,"y":0,"w":132,"h":227,"ax":76,"ay":239}
  ],
  "anims": {"bow":[0,1,2,3,4,5]},
  "fps": {"bow":10},
  "ppm": 178
};
