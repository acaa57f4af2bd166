/*
 * Wraps the desk's item field with a fixed label and a refusal: an item whose HSN code fails
 * isProduceHsn gets a sentence naming it and its code, any other gets null.
 */
import type { ComponentProps } from 'react'
import { ItemPick } from '#/desks/kit/ItemPick'
import { tr, trf } from '#/i18n/tr'
import { isProduceHsn } from '../rules/produce'

type ProducePickProps = Omit<ComponentProps<typeof ItemPick>, 'label' | 'refuse'>

/** The shop's items, of which only farm produce is taken. */
export const ProducePick = (props: ProducePickProps) => (
  <ItemPick
    {...props}
    label={tr('Produce')}
    refuse={({ name, hsnCode }) =>
      isProduceHsn(hsnCode)
        ? null
        : trf(
            '{0} (HSN {1}) is not farm produce: pick the produce the farmer brought.',
            name,
            hsnCode ?? '',
          )
    }
  />
)
