/*
 * Lists what a deletion removes at once and what remains, for an account or for a business.
 * `ErasureFacts` picks the pair of lists by scope and hands each to `Facts`, which draws it as a
 * titled card of bullet points. The texts are promises to the person, so a change in what deletion
 * really does has to be matched here.
 */
import { tr } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import type { ErasureScope } from '../rules/erasure'

/**
 * A function and not a plain array, as are the three lists below, so that `tr` runs at each render
 * and not once when the module loads.
 */
const accountGone = () => [
  tr('Your name, phone number and email address'),
  tr('Your password, app-lock PIN and two-step login'),
  tr('Every signed-in device, including this one'),
  tr('Your access to every business you were part of'),
]

/**
 * The last line is a condition more than a fact: a sole owner has to delete the business or name
 * another owner first.
 */
const accountKept = () => [
  tr('Every bill, payment and record in your businesses'),
  tr('What you made stays, shown as "Deleted User"'),
  tr(
    'If you are the only owner of a business, delete its business data first or make another team member an owner — then delete your account',
  ),
]

const businessGone = () => [
  tr('The business disappears for you and every team member'),
  tr('Every device signed in to it is cut off'),
  tr(
    "Your login and your team's logins are erased. Anyone who also works in another shop on Orvanta only loses this shop",
  ),
]

/**
 * The trade changes just the second of the five lines: a mandi is told 8 years, any other trade 72
 * months, both counted from the due date of the year's annual return. The income-tax line after it
 * applies to both and says that the later date wins.
 */
const businessKept = (isMandi: boolean) => [
  tr(
    'Your books are packed into a private, encrypted archive in India, one sealed file for each financial year. Nobody can open or change it',
  ),
  isMandi
    ? tr(
        "A mandi's records are kept for 8 years after the due date of each year's annual return, the longest period any rule asks for. After that the archive is erased automatically",
      )
    : tr(
        "GST law needs the records kept for 72 months after the due date of each year's annual return. After that the archive is erased automatically",
      ),
  tr(
    'Income-tax law asks for the books for six years from the end of the assessment year, about 3 months later. Your records are kept until the later of the two dates. Only what is not tied to a bill or register (marketing contacts, unused customers, old logs, voice files) can be erased sooner.',
  ),
  tr(
    'Your GSTIN and email are free again once your archive is sealed, not at once, for a new start',
  ),
  tr(
    'Until it is erased, you can ask Kelmora support to bring the old business back into a new shop: Menu › Bring back my old business',
  ),
]

/** What is gone at once, and what stays. */
export function ErasureFacts({ scope }: { scope: ErasureScope }) {
  // Read before the scope is looked at, although an account does not need it, because a hook may
  // not sit behind a condition.
  const isMandi = useTradeView().trade === 'mandi'
  if (scope === 'account') {
    return (
      <>
        <Facts title={tr('Erased straight away')} lines={accountGone()} />
        <Facts title={tr('Not touched')} lines={accountKept()} />
      </>
    )
  }
  return (
    <>
      <Facts title={tr('Gone straight away')} lines={businessGone()} />
      <Facts title={tr('Kept safe in a private archive')} lines={businessKept(isMandi)} />
    </>
  )
}

/**
 * The text of a line is also its React key, so no line may occur twice within one list.
 */
const Facts = ({ title, lines }: { title: string; lines: string[] }) => (
  <Card>
    <Body strong>{title}</Body>
    {lines.map((line) => (
      <Body key={line} style={{ marginTop: 6 }}>
        {`• ${line}`}
      </Body>
    ))}
  </Card>
)
