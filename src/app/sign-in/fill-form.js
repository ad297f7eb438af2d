/** Fills in the sign-in form of the accounts site and submits it, once per page. */
(() => {
  const { origin, email, password } = given;
  if (location.origin !== origin) return;

  function fill() {
    const emailField = document.getElementById('em');
    const passwordField = document.getElementById('pw-login');
    const form = document.querySelector('form[action="/"]') ?? document.forms[0];
    if (window.__daduDone || !emailField || !passwordField || !form) return;
    window.__daduDone = true;
    emailField.value = email;
    passwordField.value = password;
    form.submit();
  }

  // The page may still be building its form, so it is tried several times.
  fill();
  addEventListener('DOMContentLoaded', fill);
  setTimeout(fill, 400);
  setTimeout(fill, 1200);
})();
