import { tr } from '#/i18n/tr'
import { Explainer } from '#/masters/items/parts/Explainer'

/** Explains the shop's own boxes. */
export const WhatFieldsAre = () => (
  <Explainer
    title={tr('What are custom fields?')}
    paragraphs={[
      tr(
        'Extra boxes for things Orvanta does not ask by default. Add up to 10 for items and 10 for customers or suppliers. Each one is Text, Number or Date. Tick “Print on bill” and it shows on the customer’s bill. They only hold information: they are never added up and never taxed.',
      ),
      `${tr('Example:')} ${tr(
        'A medical shop adds “Rack no.” to its items, so at the counter the staff see “Rack B-3” and find the strip fast. It also adds “Doctor’s clinic” to regular customers, and that one prints on their bill.',
      )}`,
    ]}
  />
)
