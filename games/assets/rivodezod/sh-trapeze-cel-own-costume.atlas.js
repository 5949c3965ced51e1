(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-own-costume"] = {
  "image": "sh-trapeze-cel-own-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":127,"h":303,"ax":84,"ay":-13.3,"hx":84,"hy":-13.3,"cx":70.2,"cy":150.5},
    {"x":129,"y":0,"w":152,"h":291,"ax":84,"ay":-13.3,"hx":84,"hy":-13.3,"cx":70.2,"cy":150.5},
    {"x":283,"y":0,"w":183,"h":265,"ax":97,"ay":-13.3,"hx":97,"hy":-13.3,"cx":83.2,"cy":150.5},
    {"x":283,"y":0,"w":183,"h":265,"ax":97,"ay":-13.3,"hx":97,"hy":-13.3,"cx":83.2,"cy":150.5}
  ],
  "anims": {"own":[0,1,2,3]},
  "fps": {"own":8},
  "ppm": 150
};
