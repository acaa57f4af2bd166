import { useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { axisWords } from '#/sell/bill/rules/itemWords'
import type { ItemPlan } from '#/sell/bill/rules/itemPlan'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/compact/Card'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { VariantGrid } from '../parts/VariantGrid'

interface SizesPanelProps {
  parent: Product
  plan: ItemPlan
  /** How much of the screen's foot lies under the bottom bar. */
  bottomPad: number
  onClose: () => void
  /** An item was added on the phone. */
  onAdded: () => void
}

/** All sizes and colours of an article at once, and under them one at a time. */
export function SizesPanel({ parent, plan, bottomPad, onClose, onAdded }: SizesPanelProps) {
  const { online } = useConnection()
  const { title } = axisWords(plan, useLang())
  const [isTyped, setTyped] = useState(false)
  const [notice, setNotice] = useState('')
  const [made, setMade] = useState(0)
  const back = useAskedBack(isTyped, onClose)
  return (
    <Screen title={tr(title)} sub={parent.name} onBack={back} online={online}>
      {notice ? <Note whole>{notice}</Note> : null}
      <VariantGrid parent={parent} plan={plan} onMade={setNotice} />
      <Card style={{ marginTop: 14 }}>
        <ItemForm
          // Each one starts from the main item again.
          key={made}
          variantOf={parent}
          onTyped={setTyped}
          onSaved={({ name }) => {
            setNotice(trf('{0} added — it will sync when you are online.', name))
            setMade(made + 1)
            onAdded()
          }}
        />
      </Card>
      <View style={{ height: bottomPad }} />
    </Screen>
  )
}
