(window.ATLAS = window.ATLAS || {})["sh-partner-run"] = {
  "image": "sh-partner-run.webp",
  "frames": [
    {"x":938,"y":0,"w":155,"h":386,"ax":65,"ay":383},
    {"x":211,"y":0,"w":183,"h":408,"ax":86,"ay":409},
    {"x":396,"y":0,"w":176,"h":394,"ax":78,"ay":389},
    {"x":1095,"y":0,"w":163,"h":378,"ax":67,"ay":369},
    {"x":783,"y":0,"w":153,"h":388,"ax":64,"ay":383},
    {"x":0,"y":0,"w":209,"h":411,"ax":101,"ay":410},
    {"x":574,"y":0,"w":207,"h":392,"ax":94,"ay":390},
    {"x":1260,"y":0,"w":173,"h":377,"ax":81,"ay":370}
  ],
  "anims": {"run":[0,1,2,3,4,5,6,7]},
  "fps": {"run":14},
  "ppm": 178,
  "note": "One cycle to the right; mirror it for the left."
};
