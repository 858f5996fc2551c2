/** What the company's image host holds, by path. */
export const imageHost: Record<string, string> = {
  '/app/video-poster_player.png': `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 690 388" width="690" height="388">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#3b4a60"/><stop offset="1" stop-color="#1d2533"/></linearGradient></defs>
<path fill="url(#g)" d="M0 0h690v388H0z"/><circle cx="345" cy="194" r="54" fill="#fff" opacity=".92"/><path fill="#26324a" d="M328 164l48 30-48 30z"/></svg>`,
  '/v240newui/search.png': `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" width="48" height="48" fill="none" stroke="#9ea5bb" stroke-width="2" stroke-linecap="round"><circle cx="11" cy="11" r="6.5"/><path d="M16 16l4.5 4.5"/></svg>`,
}
