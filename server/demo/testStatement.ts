import type { testShop } from './testShop'

/** Brings lines of a bank's statement, such as "UPI ASHA,404.00,CR"; without the last word money went out. */
export const statementOf =
  ({ app, owner }: Pick<ReturnType<typeof testShop>, 'app' | 'owner'>, path: string, day: string) =>
  async (...rows: string[]): Promise<void> => {
    const body = new FormData()
    const lines = rows.map((row) => `${day},${row}${row.endsWith(',CR') ? '' : ',DR'}`)
    const text = ['Date,Details,Amount,Type', ...lines].join('\n')
    body.append('file', new Blob([text], { type: 'text/csv' }), 'december.csv')
    const columns = { date: 0, narration: 1, amount: 2, drCr: 3 }
    body.append('mapping', JSON.stringify({ headerRow: 0, ...columns, dateFormat: 'YMD' }))
    const headers = { Authorization: `Bearer ${owner.token}` }
    await app.request(`/api/v1${path}/statements/import`, { method: 'POST', headers, body })
  }
