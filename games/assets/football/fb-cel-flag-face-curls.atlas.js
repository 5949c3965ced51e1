(window.ATLAS = window.ATLAS || {})["fb-cel-flag-face-curls"] = {
  "image": "fb-cel-flag-face-curls.webp",
  "mask": "fb-cel-flag-face-curls-mask.webp",
  "frames": [
    {"x":0,"y":355,"w":149,"h":83,"ax":74,"ay":327},
    {"x":0,"y":91,"w":147,"h":87,"ax":62,"ay":335},
    {"x":0,"y":0,"w":147,"h":89,"ax":56,"ay":338},
    {"x":0,"y":180,"w":147,"h":87,"ax":64,"ay":334},
    {"x":0,"y":525,"w":149,"h":82,"ax":78,"ay":328},
    {"x":0,"y":440,"w":150,"h":83,"ax":90,"ay":336},
    {"x":0,"y":269,"w":150,"h":84,"ax":96,"ay":339},
    {"x":0,"y":609,"w":150,"h":82,"ax":88,"ay":335}
  ],
  "anims": {"curls":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-flag-face",
  "layer": "curls"
};
