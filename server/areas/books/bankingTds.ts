import { quoteTds, tdsQuestion } from '../../core/banking/tds'
import { area } from '../../frame/area'
import { readInput } from '../../frame/input'
import { may } from '../../frame/rights'

/** Apart from the accounts: whoever has switched those off still keeps back tax. */
export const answers = area({
  answers: {
    'GET /tds/quote': may(['payments.write', 'purchases.write', 'finance.write'], ({ query }) =>
      quoteTds(readInput(tdsQuestion, query)),
    ),
  },
})
