interface Sides {
  debitPaise: number
  creditPaise: number
}

/** An amount with the side on which it stands. */
export const sideOf = ({ debitPaise, creditPaise }: Sides): { paise: number; side: 'Dr' | 'Cr' } =>
  debitPaise === 0 ? { paise: creditPaise, side: 'Cr' } : { paise: debitPaise, side: 'Dr' }

export const sideWord = (normalBalance: string): 'Dr' | 'Cr' =>
  normalBalance === 'debit' ? 'Dr' : 'Cr'
