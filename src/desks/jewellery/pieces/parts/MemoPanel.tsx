/*
 * Lists the memos in a Register, each as a card, with the form for a new one offered on top of it.
 * One permission, read once here, decides both whether that form exists and whether the cards may
 * be changed.
 */
import { Register } from '#/desks/kit/Register'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { useMayKeep } from '#/desks/jewellery/useMayKeep'
import { memos } from '../client'
import { MemoCard } from './MemoCard'
import { NewMemo } from './NewMemo'

/** Pieces that customers have at home while they make up their minds. */
export function MemoPanel() {
  // Without this right the add property is left out altogether, so the Register gets no form, and
  // each card receives false and shows its memo for reading and printing.
  const mayWrite = useMayKeep()
  return (
    <Register
      read={() => memos()}
      offline={tr('This needs the internet.')}
      top={
        <Body>
          {tr(
            'Send pieces to a customer on approval. Take them back, or mark them billed once the bill is made. Nothing here changes your stock or makes a bill.',
          )}
        </Body>
      }
      {...(mayWrite && { add: { label: tr('Send on approval'), form: <NewMemo /> } })}
      empty={{
        title: tr('Nothing out on approval'),
        body: tr(
          'Send pieces to a customer to look at and they are listed here until they come back or are billed.',
        ),
      }}
      renderEntry={(memo) => <MemoCard key={memo.id} memo={memo} mayWrite={mayWrite} />}
    />
  )
}
