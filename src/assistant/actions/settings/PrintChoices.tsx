/*
 * Offers three switches for what is printed on bills, each tile proposing the state it would
 * change to. The settings are loaded first, and a value the shop has not set is taken from the
 * usual ones. Saving sends only the one flag and then reloads. The review code cannot be switched
 * on until the shop has a review link.
 */
import { tr, trf, trk } from '#/i18n/tr'
import { getPrintSettings, savePrintSettings } from '#/settings/business/client'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import type { ChangeCardProps } from '../parts/cardProps'
import { Choices } from './parts/Choices'

const FLAGS = [
  ['mrp', trk('MRP column'), 'showMrpColumn'],
  ['salesperson', trk('Salesperson'), 'showSalesperson'],
  ['google_review', trk('Google review QR'), 'showGoogleReview'],
] as const

/** Printed unless the shop says otherwise. */
const USUAL = { showMrpColumn: true, showSalesperson: false, showGoogleReview: false }

export function PrintChoices({ change: { option, value }, ...card }: ChangeCardProps) {
  const { online } = useConnection()
  const { data: settings, error, reload } = useLoad(getPrintSettings)
  // A link of nothing but spaces counts as missing.
  const hasReviewLink = Boolean(settings?.googleReviewUrl?.trim())
  return (
    <Choices
      {...card}
      preselect={option}
      offline={!online}
      error={error ? tr('Could not load this. Try again.') : undefined}
      items={(settings ? FLAGS : []).map(([key, words, flag]) => {
        const label = tr(words)
        // The ?? keeps a stored false; only a missing value falls back, so a shop that never chose
        // has the MRP column on.
        const now = settings?.[flag] ?? USUAL[flag]
        // A said "on" or "off" holds for the tile it names, while the others flip. With the Google
        // review QR off and no link, next is true and the tile is blocked; switching it off is
        // never blocked.
        const next = option === key && value ? value === 'on' : !now
        return {
          key,
          label,
          hint: now ? tr('Printing now') : tr('Not printing'),
          current: false,
          confirm: next ? trf('Print {0} on bills', label) : trf('Stop printing {0}', label),
          blocked:
            key === 'google_review' && next && !hasReviewLink
              ? {
                  say: tr('Add the link to your Google review page first, then switch this on.'),
                  screenId: 'printSettings',
                  anchor: 'printSettings.reviewLink',
                }
              : undefined,
          // The next value was fixed when the tile was drawn, so the save does what the button
          // says instead of flipping again.
          apply: async () => {
            await savePrintSettings({ [flag]: next })
            void reload()
            return next
              ? trf('Done. {0} now prints on bills.', label)
              : trf('Done. {0} no longer prints on bills.', label)
          },
        }
      })}
    />
  )
}
