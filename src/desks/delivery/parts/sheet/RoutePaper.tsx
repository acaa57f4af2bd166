/*
 * Offers a day's route sheet to print or to share. Both buttons build the same paper at the press,
 * from the props and a fresh call of `rows`, and differ in whether it becomes HTML or text.
 */
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { shareText } from '#/platform/share'
import { printSheetHtml } from '#/sell/issued/files/printFiles'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { routeSheetHtml, routeSheetText, type RouteWords } from '../../papers/routeSheet'
import type { SheetRow } from '../../types/round'

/**
 * A function, so the words are looked up when the paper is made; a constant would hold those from
 * the moment the module loaded.
 */
const words = (): RouteWords => ({
  title: tr('Route sheet'),
  day: tr('Day'),
  noRoute: tr('No route'),
  no: tr('No.'),
  customer: tr('Customer'),
  item: tr('Item'),
  quantity: tr('Usual'),
  cans: tr('Cans with them'),
  done: tr('Done'),
  load: tr('Load for the route'),
  stops: tr('Stops'),
})

interface RoutePaperProps {
  day: string
  /** The doors to walk to, when it is written. */
  rows: () => readonly SheetRow[]
  /**
   * Empty for all routes, as Round hands it over.
   */
  route: string
  shop: string
}

/** Prints a page, or says what else can be done with it. */
export async function printPage(html: string): Promise<void> {
  const { ok } = await printSheetHtml(html)
  if (!ok) alert(tr('Could not print.'), tr('Share it instead.'))
}

/** The paper that the delivery boy carries. */
export function RoutePaper({ rows, ...about }: RoutePaperProps) {
  const paper = () => ({ ...about, rows: rows(), words: words() })
  return (
    <BtnRow>
      <Btn
        flex={1}
        kind="ghost"
        label={tr('Print route sheet')}
        onPress={() => void printPage(routeSheetHtml(paper()))}
      />
      <Btn
        flex={1}
        kind="ghost"
        label={tr('Share')}
        onPress={() => void shareText(routeSheetText(paper())).catch(() => undefined)}
      />
    </BtnRow>
  )
}
