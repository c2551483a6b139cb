// Runs in the page before the app. Times are taken there: a round trip to the driver would blur them.
(() => {
  const nextFrame = () => new Promise(requestAnimationFrame);

  /** Asked for within a frame, it answers once that frame is painted. */
  const painted = () =>
    new Promise((resolve) => {
      // The message arrives as a task of its own, after the frame in progress; an animation
      // frame's callback alone would run before the painting.
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => resolve(performance.now());
      port2.postMessage(null);
    });

  // The text stands between double quotes in the XPath, so it can't hold one itself. One visible
  // match is enough.
  function isShown(text) {
    const found = document.evaluate(`//text()[contains(., "${text}")]/..`, document);
    for (let node = found.iterateNext(); node; node = found.iterateNext()) {
      if (node.checkVisibility() && !node.closest('[aria-hidden=true]')) return true;
    }
    return false;
  }

  async function shownAt(text) {
    const deadline = performance.now() + 30_000;
    do {
      if ((await nextFrame()) > deadline) throw new Error(`"${text}" never came`);
    } while (!isShown(text));
    return painted();
  }

  const nextEvent = (type) =>
    new Promise((resolve) => addEventListener(type, resolve, { capture: true, once: true }));

  async function tapUntil(text) {
    // A text that already shows would end the measure at once, with a time that says nothing of
    // the tap.
    if (isShown(text)) throw new Error(`"${text}" is there before the tap`);
    const { timeStamp } = await nextEvent('pointerup');
    return (await shownAt(text)) - timeStamp;
  }

  async function keystroke() {
    // An event's timestamp and performance.now() share a clock, so the two can be subtracted.
    const { timeStamp } = await nextEvent('beforeinput');
    await nextFrame();
    return (await painted()) - timeStamp;
  }

  /** The list in the middle of the screen. */
  function scroller() {
    let node = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
    while (!/auto|scroll/.test(getComputedStyle(node).overflowY)) node = node.parentElement;
    return node;
  }

  async function scrollFrames({ pointsPerSecond, ms }) {
    const list = scroller();
    const frames = [];
    const start = await nextFrame();
    for (let last = start; last - start < ms;) {
      const now = await nextFrame();
      // The position follows the clock and not the number of frames: a slow frame makes a longer
      // jump, and the pace holds.
      list.scrollTop = ((now - start) / 1000) * pointsPerSecond;
      frames.push(now - last);
      last = now;
    }
    // The browser stops scrollTop at the list's end, where frames cost little. At 2000 points a
    // second for 10 s, the list has to get at least 10 000 points down.
    if (list.scrollTop < (pointsPerSecond * ms) / 1000 / 2)
      throw new Error('the list is too short');
    return frames;
  }

  globalThis.probe = { shownAt, tapUntil, keystroke, scroller, scrollFrames };
})();
