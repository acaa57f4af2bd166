/*
 * Saves a metal rate that was told to the assistant. The prepared values are first turned into a
 * complete rate; one that is incomplete, or a jump the server will not take, ends in an error that
 * asks for the form. Other failures pass through unchanged.
 */
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import type { PreparedTask } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { takeBoard } from '#/trade/jewels/rateBoard'
import { setMetalRates } from './rates/client'
import { isGoodPurity } from './rules/rateRows'

interface SaidRate {
  metal: string
  purity: string
  ratePerGramPaise: number
}

/**
 * Trims the metal and the purity and puts the purity in capitals, so " 22k " is tested as "22K". A
 * missing metal, an unknown purity, a rate given as text or one of 0 or less gives null, and
 * nothing is sent.
 */
function rateIn({ values }: PreparedTask<'metal_rate'>): SaidRate | null {
  const metal = String(values.metal ?? '').trim()
  const purity = String(values.purity ?? '')
    .trim()
    .toUpperCase()
  const { rate } = values
  if (!metal || !isGoodPurity(purity) || typeof rate !== 'number' || rate <= 0) return null
  // The rate is passed on without conversion, so it must already be in paise for one gram.
  return { metal, purity, ratePerGramPaise: rate }
}

export const jewelleryTasks: GuideTasks<'metal_rate'> = {
  metal_rate: {
    async save(prepared, { online }) {
      // Comes first, so that being offline is reported before any fault in the values.
      needInternet({ online })
      const rate = rateIn(prepared)
      if (!rate) {
        throw new GuideSaveError(tr('Say the metal, the purity and the rate a gram.'), {
          needsForm: true,
        })
      }
      try {
        // Only the selling rate of this one metal and purity is sent.
        await takeBoard(() => setMetalRates({ rates: [{ ...rate, kind: 'SELL' }] }))
      } catch (error) {
        // Whether so large a change is meant is decided on the board.
        if (error instanceof ApiError && codeOf(error.details) === 'RATE_JUMP') {
          throw new GuideSaveError(error.message, { needsForm: true })
        }
        throw error
      }
      return { name: rate.purity, queued: false }
    },
    screen: () => ({ name: 'metalRates' }),
  },
}
