/*
 * Draws a server preview of a patti before it is made: the figures first, then the commission
 * notice, then the problems joined into one note, and last the buyers' credit notes that the other
 * deductions include. It holds no state, so what it shows changes only with the preview passed in.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Note } from '#/ui/doc/Note'
import type { PattiPreview } from '#/desks/mandi/types/pattis'
import { NoCommission } from '#/desks/mandi/parts/NoCommission'
import { PattiFigures } from '#/desks/mandi/parts/PattiFigures'

interface PattiPreviewCardProps {
  preview: PattiPreview
  onCharges: () => void
}

/** The figures as they would stand, and what is in the way of making the patti. */
export function PattiPreviewCard({ preview, onCharges }: PattiPreviewCardProps) {
  // Problems and credit notes are taken out here because they get notes of their own. The rest is
  // merged with the figures into one flat object, where a figure wins over a field of the same
  // name.
  const { figures, problems, creditPass, ...bases } = preview
  return (
    <>
      <PattiFigures p={{ ...bases, ...figures }} />
      <NoCommission onSet={onCharges} />
      {problems.length > 0 && (
        <Note whole>{problems.map((problem) => serverSentence(problem, tr, trf)).join(' · ')}</Note>
      )}
      {creditPass && creditPass.totalPaise > 0 && (
        <Note>
          {trf(
            'The other deductions include {0} of buyers’ credit notes passed on to this farmer: {1}',
            formatPaise(creditPass.totalPaise),
            creditPass.items
              .map((item) => `${item.creditNoteNumber} ${formatPaise(item.amountPaise)}`)
              .join(', '),
          )}
        </Note>
      )}
    </>
  )
}
