(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-cape"] = {
  "image": "sh-trapeze-cel-jump-cape.webp",
  "frames": [
    {"x":0,"y":0,"w":109,"h":132,"ax":76,"ay":-120.3,"hx":76,"hy":-120.3,"cx":63.2,"cy":43.5},
    {"x":0,"y":134,"w":100,"h":132,"ax":75,"ay":-120.3,"hx":75,"hy":-120.3,"cx":62.2,"cy":43.5},
    {"x":0,"y":268,"w":99,"h":88,"ax":75,"ay":-120.3,"hx":75,"hy":-120.3,"cx":62.2,"cy":43.5},
    {"x":0,"y":134,"w":100,"h":132,"ax":75,"ay":-120.3,"hx":75,"hy":-120.3,"cx":62.2,"cy":43.5}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 150
};
