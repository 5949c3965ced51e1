(window.ATLAS = window.ATLAS || {})["fb-cel-flag-face-prop"] = {
  "image": "fb-cel-flag-face-prop.webp",
  "mask": "fb-cel-flag-face-prop-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":95,"h":263,"ax":-145.2,"ay":279.8},
    {"x":97,"y":0,"w":95,"h":263,"ax":-145.2,"ay":279.8},
    {"x":0,"y":265,"w":95,"h":263,"ax":-145.2,"ay":279.8},
    {"x":97,"y":265,"w":95,"h":263,"ax":-145.2,"ay":279.8},
    {"x":0,"y":530,"w":95,"h":263,"ax":-145.2,"ay":279.8},
    {"x":97,"y":530,"w":95,"h":263,"ax":-145.2,"ay":279.8},
    {"x":0,"y":795,"w":95,"h":263,"ax":-145.2,"ay":279.8},
    {"x":97,"y":795,"w":95,"h":263,"ax":-145.2,"ay":279.8}
  ],
  "anims": {"cel":[0,1,2,3,4,5,6,7]},
  "fps": {"cel":10},
  "kit": "#e8463a",
  "item": "f-cel-flag",
  "of": "fb-cel-flag-face"
};
