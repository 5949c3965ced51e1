// What is used of sherpa-onnx-node, which comes without types.
declare module 'sherpa-onnx-node' {
  interface Sound {
    samples: Float32Array;
    sampleRate: number;
  }
  interface Stream {
    acceptWaveform(sound: Sound): void;
  }
  class OfflineRecognizer {
    constructor(config: {
      featConfig: { sampleRate: number; featureDim: number };
      modelConfig: { nemoCtc: { model: string }; tokens: string; numThreads: number };
    });
    createStream(): Stream;
    decode(stream: Stream): void;
    /** `timestamps` has the second at which each letter begins. */
    getResult(stream: Stream): { text: string; timestamps: number[] };
  }
  const sherpa: {
    /** Without `shared` memory the samples are the caller's own. */
    readWave(path: string, shared?: boolean): Sound;
    OfflineRecognizer: typeof OfflineRecognizer;
  };
  export default sherpa;
}
