(window.ATLAS = window.ATLAS || {})["shl-rig"] = {
  "image": "shl-rig.webp",
  "mask": "shl-rig-mask.webp",
  "frames": [
    {"x":80,"y":599,"w":64,"h":54,"ax":0,"ay":9},
    {"x":0,"y":0,"w":88,"h":122,"ax":44,"ay":111},
    {"x":64,"y":522,"w":78,"h":74,"ax":34,"ay":32,"ang":30},
    {"x":0,"y":364,"w":78,"h":77,"ax":34,"ay":33,"ang":40},
    {"x":0,"y":124,"w":77,"h":78,"ax":33,"ay":34,"ang":50},
    {"x":79,"y":124,"w":74,"h":78,"ax":32,"ay":34,"ang":60},
    {"x":0,"y":204,"w":69,"h":78,"ax":30,"ay":34,"ang":70},
    {"x":80,"y":364,"w":64,"h":77,"ax":28,"ay":34,"ang":80},
    {"x":0,"y":522,"w":62,"h":75,"ax":31,"ay":33,"ang":90},
    {"x":0,"y":443,"w":64,"h":77,"ax":36,"ay":34,"ang":100},
    {"x":71,"y":204,"w":69,"h":78,"ax":39,"ay":34,"ang":110},
    {"x":0,"y":284,"w":74,"h":78,"ax":42,"ay":34,"ang":120},
    {"x":76,"y":284,"w":77,"h":78,"ax":44,"ay":34,"ang":130},
    {"x":66,"y":443,"w":78,"h":77,"ax":44,"ay":33,"ang":140},
    {"x":0,"y":599,"w":78,"h":74,"ax":44,"ay":32,"ang":150}
  ],
  "anims": {"truss":[0],"base":[1],"head":[2,3,4,5,6,7,8,9,10,11,12,13,14]},
  "fps": {},
  "note": "Base and heads are anchored at the pivot; ang is the beam in degrees. The mask marks lens and stripe."
};
