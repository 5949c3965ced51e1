(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-cape"] = {
  "image": "sh-trapeze-cel-spin-cape.webp",
  "frames": [
    {"x":181,"y":0,"w":159,"h":144,"ax":113.9,"ay":-155.1,"hx":113.9,"hy":-155.1,"cx":98.6,"cy":37.1},
    {"x":0,"y":0,"w":179,"h":145,"ax":-65.7,"ay":47,"hx":-65.7,"hy":47,"cx":54,"cy":49},
    {"x":342,"y":0,"w":157,"h":141,"ax":72.9,"ay":297.1,"hx":72.9,"hy":297.1,"cx":60.4,"cy":104.9},
    {"x":501,"y":0,"w":131,"h":130,"ax":272.4,"ay":83,"hx":272.4,"hy":83,"cx":125,"cy":81}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 170
};
