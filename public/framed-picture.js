/**
 * Shows one picture in a frame with its own process, so that a malicious file can't freeze the app. The app
 * removes the frame if its messages stop before the picture is shown.
 */
const { uri, fit, mostPixels } = JSON.parse(window.name);
const picture = new Image();
const tell = (news) => parent.postMessage(news, '*');
const isTooLarge = () => picture.naturalWidth * picture.naturalHeight > mostPixels;
const signs = setInterval(() => {
  // Scripts can't count the bytes of a foreign picture, but its size is known after the first ones.
  if (isTooLarge()) tell('too large');
  else tell(picture.naturalWidth ? 'arriving' : 'waiting');
}, 1000);
picture.referrerPolicy = 'no-referrer';
picture.style.cssText = `position: fixed; inset: 0; width: 100%; height: 100%; object-fit: ${fit}`;
picture.addEventListener('error', () => tell('failed'));
picture.addEventListener('load', () => {
  // The browser decodes a picture only when it is visible, so its size is checked first.
  if (isTooLarge()) return tell('too large');
  document.body.append(picture);
  clearInterval(signs);
  requestAnimationFrame(() => setTimeout(tell, 0, 'there'));
});
picture.src = uri;
