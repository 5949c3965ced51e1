(window.ATLAS = window.ATLAS || {})["sh-catcher"] = {
  "image": "sh-catcher.webp",
  "frames": [
    {"x":0,"y":0,"w":183,"h":391,"ax":66.7,"ay":34,"hx":60.4,"hy":354,"cx":72.1,"cy":101.8},
    {"x":0,"y":393,"w":186,"h":377,"ax":73.7,"ay":34,"hx":76,"hy":362.3,"cx":77.4,"cy":104.3}
  ],
  "anims": {"hang":[0,1]},
  "fps": {"hang":4},
  "ppm": 170,
  "note": "Catcher, head down. ax, ay: knees on the bar; hx, hy: hands; cx, cy: centre of mass."
};
