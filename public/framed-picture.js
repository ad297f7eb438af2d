/**
 * Shows one picture in a frame, and so a process, of its own: whatever it is, it stops nothing else. The app
 * takes the frame away once it hears nothing more before the picture is there.
 */
const { uri, fit, mostPixels } = JSON.parse(window.name);
const picture = new Image();
const tell = (news) => parent.postMessage(news, '*');
const signs = setInterval(tell, 1000, 'loading');
picture.referrerPolicy = 'no-referrer';
picture.style.cssText = `position: fixed; inset: 0; width: 100%; height: 100%; object-fit: ${fit}`;
picture.addEventListener('error', () => tell('failed'));
picture.addEventListener('load', () => {
  // It is unpacked only once it is seen.
  if (picture.naturalWidth * picture.naturalHeight > mostPixels) return tell('failed');
  document.body.append(picture);
  clearInterval(signs);
  requestAnimationFrame(() => setTimeout(tell, 0, 'there'));
});
picture.src = uri;
