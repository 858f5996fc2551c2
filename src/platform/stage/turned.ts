/** The stage lies across a screen that stayed upright (landscape.css). */
export const isTurned = () =>
  document.documentElement.classList.contains('landscape') && matchMedia('(orientation: portrait)').matches
