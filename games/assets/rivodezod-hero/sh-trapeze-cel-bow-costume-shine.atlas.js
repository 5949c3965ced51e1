(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-bow-costume-shine"] = {
  "image": "sh-trapeze-cel-bow-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":128,"h":312,"ax":82,"ay":-18,"hx":82,"hy":-18,"cx":70.5,"cy":155.6},
    {"x":0,"y":314,"w":131,"h":286,"ax":76.1,"ay":-23.6,"hx":76.1,"hy":-23.6,"cx":69.3,"cy":148.5},
    {"x":133,"y":314,"w":144,"h":266,"ax":84.5,"ay":-27.4,"hx":84.5,"hy":-27.4,"cx":77.4,"cy":150.1},
    {"x":130,"y":0,"w":148,"h":293,"ax":72.8,"ay":-15.7,"hx":72.8,"hy":-15.7,"cx":63.6,"cy":155.8}
  ],
  "anims": {"bow":[0,1,2,3]},
  "fps": {"bow":8},
  "ppm": 170
};
