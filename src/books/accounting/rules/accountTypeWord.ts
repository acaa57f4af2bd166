import { tr, trc } from '#/i18n/tr'

/** What an account is, as a shopkeeper asks for it. */
export function accountTypeWord(type: string): string {
  switch (type) {
    case 'asset':
      return tr('What you own')
    case 'liability':
      return tr('What you owe')
    case 'equity':
      return trc('account', 'Owner')
    case 'income':
      return tr('Income')
    case 'expense':
      return tr('Expense')
    default:
      return type
  }
}
