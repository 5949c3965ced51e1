// Supplies the buns layer of fb-cel-plane-face; ax swings from 70 up to 132 at frame 3 and down to
// 6 at frame 6, and frames 2 and 4 repeat the same size, ax and ay.
(window.ATLAS = window.ATLAS || {})["fb-cel-plane-face-buns"] = {
  "image": "fb-cel-plane-face-buns.webp",
  "mask": "fb-cel-plane-face-buns-mask.webp",
  "frames": [
    {"x":0,"y":569,"w":141,"h":74,"ax":70,"ay":306},
    {"x":0,"y":492,"w":141,"h":75,"ax":70,"ay":329},
    {"x":0,"y":170,"w":141,"h":79,"ax":102,"ay":324},
    {"x":0,"y":0,"w":139,"h":83,"ax":132,"ay":320},
    {"x":0,"y":251,"w":141,"h":79,"ax":102,"ay":324},
    {"x":0,"y":332,"w":140,"h":78,"ax":38,"ay":324},
    {"x":0,"y":85,"w":139,"h":83,"ax":6,"ay":320},
    {"x":0,"y":412,"w":140,"h":78,"ax":38,"ay":324}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-plane-face",
  "layer": "buns"
};
