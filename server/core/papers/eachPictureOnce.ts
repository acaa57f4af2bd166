/**
 * Two hundred bills in one file would hold the shop's logo two hundred times. Our own browser, which draws
 * them, takes a picture from the rules of style as well.
 */
export function withEachPictureOnce(html: string): string {
  const classes = new Map<string, string>()
  const lean = html.replace(/class="(\w+)" src="(data:[^"]+)"/g, (_, name: string, url: string) => {
    const picture = classes.get(url) ?? `picture${classes.size}`
    classes.set(url, picture)
    return `class="${name} ${picture}"`
  })
  const rules = Array.from(classes, ([url, name]) => `.${name} { content: url("${url}"); }`)
  return lean.replace('</style>', () => `${rules.join('\n')}</style>`)
}
