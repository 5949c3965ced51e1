(window.ATLAS = window.ATLAS || {})["fb-cel-flag-face-ponytail"] = {
  "image": "fb-cel-flag-face-ponytail.webp",
  "mask": "fb-cel-flag-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":314,"w":161,"h":97,"ax":60,"ay":327},
    {"x":0,"y":508,"w":158,"h":92,"ax":49,"ay":335},
    {"x":0,"y":602,"w":156,"h":90,"ax":43,"ay":339},
    {"x":0,"y":413,"w":158,"h":93,"ax":51,"ay":334},
    {"x":0,"y":212,"w":162,"h":100,"ax":64,"ay":328},
    {"x":0,"y":0,"w":165,"h":104,"ax":75,"ay":336},
    {"x":0,"y":694,"w":166,"h":87,"ax":80,"ay":339},
    {"x":0,"y":106,"w":165,"h":104,"ax":73,"ay":335}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-flag-face",
  "layer": "ponytail"
};
