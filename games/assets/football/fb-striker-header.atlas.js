(window.ATLAS = window.ATLAS || {})["fb-striker-header"] = {
  "image": "fb-striker-header.webp",
  "mask": "fb-striker-header-mask.webp",
  "frames": [
    {"x":486,"y":0,"w":127,"h":327,"ax":65,"ay":327},
    {"x":466,"y":346,"w":165,"h":296,"ax":84,"ay":288},
    {"x":269,"y":0,"w":215,"h":337,"ax":113,"ay":370},
    {"x":0,"y":346,"w":241,"h":315,"ax":118,"ay":374},
    {"x":0,"y":0,"w":267,"h":344,"ax":136,"ay":363},
    {"x":243,"y":346,"w":221,"h":310,"ax":108,"ay":302}
  ],
  "anims": {"header":[0,1,2,3,4,5]},
  "fps": {"header":14},
  "ppm": 162.94,
  "kit": "#2f6fe0",
  "ref": "fb-striker"
};
