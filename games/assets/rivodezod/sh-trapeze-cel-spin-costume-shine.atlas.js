(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-costume-shine"] = {
  "image": "sh-trapeze-cel-spin-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":114,"h":303,"ax":82,"ay":-12.3,"hx":82,"hy":-12.3,"cx":68.6,"cy":149.7},
    {"x":0,"y":305,"w":245,"h":82,"ax":33.9,"ay":39,"hx":33.9,"hy":39,"cx":134.4,"cy":41},
    {"x":116,"y":0,"w":117,"h":300,"ax":57,"ay":311.3,"hx":57,"hy":311.3,"cx":46.4,"cy":149.3},
    {"x":0,"y":389,"w":256,"h":72,"ax":248.2,"ay":33,"hx":248.2,"hy":33,"cx":123.6,"cy":31}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 150
};
