import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'

/** Of a row that can go on one bill with others. */
export const PickButton = ({ isPicked, onPress }: { isPicked: boolean; onPress: () => void }) => (
  <Btn
    kind={isPicked ? 'primary' : 'ghost'}
    label={isPicked ? tr('Picked') : tr('Pick')}
    onPress={onPress}
  />
)
