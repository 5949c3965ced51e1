(window.ATLAS = window.ATLAS || {})["fb-cel-molniya-face-ponytail"] = {
  "image": "fb-cel-molniya-face-ponytail.webp",
  "mask": "fb-cel-molniya-face-ponytail-mask.webp",
  "frames": [
    {"x":368,"y":81,"w":125,"h":74,"ax":62,"ay":346},
    {"x":0,"y":0,"w":123,"h":79,"ax":52,"ay":298},
    {"x":125,"y":0,"w":124,"h":78,"ax":56,"ay":325},
    {"x":251,"y":0,"w":120,"h":76,"ax":39,"ay":328},
    {"x":373,"y":0,"w":122,"h":76,"ax":46,"ay":324},
    {"x":0,"y":81,"w":120,"h":76,"ax":42,"ay":325},
    {"x":122,"y":81,"w":122,"h":76,"ax":46,"ay":324},
    {"x":246,"y":81,"w":120,"h":76,"ax":42,"ay":325}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-molniya-face",
  "layer": "ponytail"
};
