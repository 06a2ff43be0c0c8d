// What the page does by itself, also where the client can't run. So nothing here may need a young browser.

// The portal that holds the client in a frame may order a reload; nobody else may.
addEventListener('message', function (mensagem) {
  if (parent !== window && mensagem.source === parent && mensagem.data === 'recarregar') {
    location.reload();
  }
});

// The youngest thing that the client can't do without.
if (!Array.prototype.toSorted) {
  document.body.innerHTML =
    '<main class="sem-cliente card-body stack column"><h1>O Quadrante não pôde ser aberto</h1>' +
    '<p>O navegador deste aparelho é antigo demais. Atualize-o e abra o Quadrante novamente.</p>' +
    '<p>No aplicativo para Android, atualize também o "Android System WebView" na Play Store.</p></main>';
  // Makes a comment of the rest of the page: the client, which would fail.
  document.write('<!--');
  // In the app a picture still covers the page.
  if (window.Capacitor) {
    window.Capacitor.Plugins.SplashScreen.hide();
  }
}
