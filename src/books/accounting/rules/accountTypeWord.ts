import { tr } from '#/i18n/tr'

/** What bookkeepers call an account stays as it is; what a shopkeeper asks is said in their language. */
export function accountTypeWord(type: string): string {
  switch (type) {
    case 'asset':
      return tr('What you own')
    case 'liability':
      return tr('What you owe')
    case 'equity':
      return 'Owner'
    case 'income':
      return 'Income'
    case 'expense':
      return 'Expense'
    default:
      return type
  }
}
