/*
 * Shows the camera's picture in a video element and reads the text in its current frame with
 * tesseract.js. Camera and reader open side by side on mounting, and onStart gets its read
 * function once both are there and the video plays. Unmounting ends both through the same
 * promises.
 */
import { useEffect, useRef } from 'react';
import { createWorker, type Worker } from 'tesseract.js';
import type * as phone from './textCamera';

/**
 * Being async, it turns a missing mediaDevices, as on a page without HTTPS, into a rejection that
 * reaches onError instead of a throw inside the effect.
 */
const openCamera = async () => navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', width: { ideal: 1280 } } });

/** All that it needs stands beside the app, see scripts/build.ts. */
const openReader = () =>
  new Promise<Worker>((resolve, reject) => {
    createWorker('eng', 1, {
      workerPath: '/tesseract/worker.min.js', corePath: '/tesseract/tesseract-core-simd-lstm.js', langPath: '/tesseract',
      workerBlobURL: false, cacheMethod: 'none',
      // Most failures of its start come only here.
      errorHandler: reject,
    }).then(resolve, reject);
  });

export const TextCamera: typeof phone.TextCamera = ({ onStart, onError }) => {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    let isOpen = true;
    const camera = openCamera();
    const reader = openReader();
    const show = async (view: HTMLVideoElement) => {
      view.srcObject = await camera;
      await view.play();
    };
    const start = async (view: HTMLVideoElement) => {
      const [{ recognize }] = await Promise.all([reader, show(view)]);
      if (isOpen) onStart(() => read(view, recognize));
    };
    start(video.current!).catch((error: Error) => isOpen && onError(error));
    return () => {
      isOpen = false;
      // A camera that opens only after unmounting is still stopped here. The empty handlers keep a
      // failed opening from becoming an unhandled rejection.
      camera.then((stream) => stream.getTracks().forEach((track) => track.stop()), () => {});
      reader.then((worker) => worker.terminate(), () => {});
    };
  }, []);
  return <video ref={video} muted playsInline style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }} />;
};

async function read(view: HTMLVideoElement, recognize: Worker['recognize']): Promise<phone.TextLine[]> {
  // The canvas has the size of the camera's frame, not that of the element on the page, so nothing
  // is scaled or cropped.
  const picture = new OffscreenCanvas(view.videoWidth, view.videoHeight);
  picture.getContext('2d')?.drawImage(view, 0, 0);
  const { data } = await recognize(picture, {}, { text: false, blocks: true });
  const lines = data.blocks?.flatMap(({ paragraphs }) => paragraphs.flatMap((paragraph) => paragraph.lines)) ?? [];
  // A box from y0 = 40 to y1 = 64 gives a height of 24, in pixels of the frame.
  return lines.map(({ text, bbox }) => ({ text: text.trim(), height: bbox.y1 - bbox.y0 }));
}
