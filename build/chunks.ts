/** From this many pages on, a module is everybody's. Charts, QR codes and the HTML cleaner have fewer. */
const manyPages = 8

/**
 * Which modules share a file; of these groups a module joins the first that wants it, with all that it imports. Left
 * alone, the bundler makes a file for each set of users: the order detail came in over a hundred, most of them under 1 kB, and
 * fetching a file costs a phone more than reading it. What only a few pages use still loads with the first of them.
 */
export const chunkGroups = [
  { name: 'start', test: /src\/(main\.ts|pages\/login\/login\.vue)$/ },
  // Each sheet that arrives later has the browser look again at all that is drawn.
  { name: 'styles', test: /\.css$/ },
  // What the home page needs comes alone; the rest follows while it stands.
  { name: 'home', test: /src\/pages\/index\/index\.vue$/ },
  { name: 'api', test: /src\/api\// },
  // All plugins share it, but a browser needs none of them, and a phone reads its storage before any page.
  { name: 'capacitor', test: /@capacitor\/core/ },
  { name: 'common', minShareCount: manyPages },
]
