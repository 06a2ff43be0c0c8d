// The portal that holds the client in a frame may order a reload; nobody else may.
addEventListener('message', ({ source, data }) => {
  if (parent !== window && source === parent && data === 'recarregar') {
    location.reload();
  }
});
