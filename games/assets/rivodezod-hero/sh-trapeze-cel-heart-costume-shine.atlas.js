(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-costume-shine"] = {
  "image": "sh-trapeze-cel-heart-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":122,"h":284,"ax":71.9,"ay":-14.1,"hx":71.9,"hy":-14.1,"cx":56.6,"cy":179.9},
    {"x":0,"y":286,"w":122,"h":284,"ax":71.9,"ay":-14.1,"hx":71.9,"hy":-14.1,"cx":56.6,"cy":179.9},
    {"x":0,"y":858,"w":122,"h":283,"ax":71.9,"ay":-15.1,"hx":71.9,"hy":-15.1,"cx":56.6,"cy":178.9},
    {"x":0,"y":572,"w":122,"h":284,"ax":71.9,"ay":-14.1,"hx":71.9,"hy":-14.1,"cx":56.6,"cy":179.9}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 170
};
