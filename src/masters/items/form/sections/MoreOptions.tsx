/*
 * Draws a "+" chip for each of the caller's blocks that is still folded, and one more for adding a
 * variant to a saved main item. A block's chip only calls form.open. It draws no fields itself:
 * the sections read the same plan and opened state to decide what to show.
 */
import { tr } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { axisWords, serialWord } from '#/sell/bill/rules/itemWords'
import { Chip } from '#/ui/doc/Chip'
import { Section } from '#/ui/doc/Section'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { foldedBlocks, MORE_BLOCKS, type MoreBlock } from '../rules/moreBlocks'
import type { ItemFormState } from '../useItemForm'

interface MoreOptionsProps {
  form: ItemFormState
  blocks: readonly MoreBlock[]
  onAddVariant?: (() => void) | undefined
}

/** The blocks that the trade seldom needs, each behind its chip. */
export function MoreOptions({ form, blocks, onAddVariant }: MoreOptionsProps) {
  const { plan, opened, trade, editing } = form
  const { title } = axisWords(plan, useLang())
  const folded = foldedBlocks(blocks, plan, opened)
  // A variant has a parentProductId and gets no such chip, so variants are not hung below variants
  // from here.
  const hasSizes = onAddVariant && editing && !editing.parentProductId && plan.variants !== 'off'
  // Otherwise the heading would stand above an empty row.
  if (folded.length === 0 && !hasSizes) return null
  return (
    <>
      <Section>{tr('More options')}</Section>
      <ChipWrap label={tr('More options')}>
        {folded.map((block) => (
          <Chip
            key={block}
            label={`+ ${tr(block === 'serial' ? serialWord(trade) : MORE_BLOCKS[block])}`}
            onPress={() => form.open(block)}
          />
        ))}
        {hasSizes && <Chip label={`+ ${tr(title)}`} onPress={onAddVariant} />}
      </ChipWrap>
    </>
  )
}
