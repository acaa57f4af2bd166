/*
 * Gives the translated sentence a card shows when a money action needs the internet and there is
 * none. A sale is told to open the form, which can bill offline; the other actions are told that
 * nothing was saved.
 */
import { tr } from '#/i18n/tr'
import type { MoneyAction } from '#/assistant/rules/cardOf'

/** What stands in place of Save while there is no internet. */
export function cardOfflineWord(action: MoneyAction['action']): string {
  // No default case, so under strict checking an action added to the union fails to compile until
  // it has a sentence.
  switch (action) {
    case 'sale':
      return tr('Saving a bill from Ask needs the internet. Open the form to bill offline.')
    case 'quotation':
      return tr('Saving a quotation from Ask needs the internet. Nothing was saved.')
    case 'purchase':
      return tr('Saving a purchase bill from Ask needs the internet. Nothing was saved.')
    case 'credit_note':
      return tr('Saving a return from Ask needs the internet. Nothing was saved.')
    case 'payment':
      return tr('Recording a payment from Ask needs the internet. Nothing was saved.')
    case 'pay_supplier':
      return tr('Paying a supplier from Ask needs the internet. Nothing was saved.')
    case 'expense':
      return tr('Saving an expense from Ask needs the internet. Nothing was saved.')
  }
}
