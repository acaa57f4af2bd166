import { tr } from '#/i18n/tr'

/** A pack holds the sizes of one article. Why an item cannot join it; null where it can. */
export function sizeProblem(articleId: string | null, packOf: string | null): string | null {
  if (articleId === null) {
    return tr('Pick a size of an article: a size-run pack is made of sizes.')
  }
  return packOf !== null && packOf !== articleId
    ? tr('A size-run pack takes only the sizes of one article.')
    : null
}
