// Holds the ponytail layer of fb-cel-molniya-face in two rows, the lower one at y 107 below a
// 105-pixel frame; steps 4 to 7 alternate between ax 46, ay 324 and ax 42, ay 325.
(window.ATLAS = window.ATLAS || {})["fb-cel-molniya-face-ponytail"] = {
  "image": "fb-cel-molniya-face-ponytail.webp",
  "mask": "fb-cel-molniya-face-ponytail-mask.webp",
  "frames": [
    {"x":168,"y":0,"w":162,"h":99,"ax":62,"ay":346},
    {"x":0,"y":0,"w":166,"h":105,"ax":52,"ay":298},
    {"x":332,"y":0,"w":158,"h":99,"ax":56,"ay":325},
    {"x":492,"y":0,"w":153,"h":98,"ax":39,"ay":328},
    {"x":0,"y":107,"w":154,"h":98,"ax":46,"ay":324},
    {"x":312,"y":107,"w":153,"h":97,"ax":42,"ay":325},
    {"x":156,"y":107,"w":154,"h":98,"ax":46,"ay":324},
    {"x":467,"y":107,"w":153,"h":97,"ax":42,"ay":325}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-molniya-face",
  "layer": "ponytail"
};
