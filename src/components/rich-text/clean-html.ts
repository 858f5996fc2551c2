import DOMPurify from 'dompurify'

const words = (text: string) => text.split(' ')

/** What texts, tables and pictures need. Of anything else only the text stays, of scripts and styles not even that. */
const allowed = {
  ALLOWED_TAGS: words(
    'a b big blockquote br caption center code col colgroup dd del div dl dt em figcaption figure font ' +
      'h1 h2 h3 h4 h5 h6 hr i img ins li ol p pre s small span strike strong sub sup ' +
      'table tbody td tfoot th thead tr u ul #text',
  ),
  ALLOWED_ATTR: words(
    'align alt bgcolor border cellpadding cellspacing color colspan height href rowspan size src start style ' +
      'valign width',
  ),
}

const addresses: Record<string, RegExp> = { href: /^https?:/i, src: /^(https?:|data:image\/)/i }

DOMPurify.addHook('uponSanitizeAttribute', (_, attribute) => {
  const address = addresses[attribute.attrName]
  if (address) attribute.keepAttr = address.test(attribute.attrValue)
})

export const cleanHtml = (html: string) => DOMPurify.sanitize(html, allowed)
