/*
 * Edits the layout part of a draft configuration and shows the result at once. Each choice builds
 * a new draft and hands it to onDraft; when the parent passes it back, LookPreview and the chips
 * redraw from it. Which choices appear depends on the trade, the sections and the chosen style.
 * Where the look will be stored, for the store or for one counter, is a separate choice that goes
 * through onScope and onTarget and not into the draft.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Segment } from '#/ui/page/Segment'
import { familiesFor, type Sections, type Trade } from '#/sell/till/rules/counterOffer'
import {
  POS_CART_SIDES,
  POS_CATEGORY_PLACES,
  POS_TILE_LOOKS,
  POS_TILE_SIZES,
  type PosConfig,
  type PosFamily,
  type PosLayout,
} from '#/sell/till/rules/posConfig'
import type { EditScope } from '#/sell/till/config/keeper'
import { CardTitle } from './CardTitle'
import { CategoryColours } from './CategoryColours'
import { ItemPicks } from './ItemPicks'
import { JobPicks } from './JobPicks'
import { LookPreview } from './LookPreview'
import { familyWord, lookWord, sizeWord } from './lookWords'
import { Pick } from './Pick'

interface ScreenLookProps {
  draft: PosConfig
  onDraft: (draft: PosConfig) => void
  trade: Trade
  sections: Sections
  scope: EditScope
  /**
   * Says where the look belongs; it does not alter the draft by itself.
   */
  onScope: (scope: EditScope) => void
  /** The counter whose own look is edited; empty for none. */
  target: string
  /**
   * Gets the counter's id, not its name. The chips that call it are shown only while scope is
   * 'device'.
   */
  onTarget: (counterId: string) => void
  /** Null while they are not known. */
  counters: readonly { id: string; name: string }[] | null
  /**
   * Takes no draft: the parent has to work out what the trade's own screen is.
   */
  onReset: () => void
}

/**
 * Pick accepts only strings and numbers, so the boolean tablesFirst becomes one of these words and
 * is compared back to a boolean when picked.
 */
const YES_NO = ['yes', 'no'] as const

/** How the counter's screen looks, above a live picture of it. */
export function ScreenLook(props: ScreenLookProps) {
  const { draft, onDraft, trade, sections, onReset } = props
  const { layout } = draft
  // Copies both levels, so the rules and the untouched layout fields survive. It starts from the
  // draft of this render: two calls in one handler would lose the first, so fields that change
  // together belong in one call.
  const change = (changes: Partial<PosLayout>) =>
    onDraft({ ...draft, layout: { ...layout, ...changes } })
  // From a layout with categories at the side, picking tiles sends family 'tiles' and categories
  // 'top' in one change. Leaving tiles sends only the new family, so the categories stay on top
  // and the earlier place is not restored.
  const pickFamily = (family: PosFamily) =>
    // Tiles have their categories on top; they may stand there in any other style too.
    change(family === 'tiles' ? { family, categories: 'top' } : { family })
  // The desk style hides the choices for tiles, cart, items and colours without clearing them, so
  // they are still set when another style is picked. The table map question is for restaurants
  // only.
  return (
    <Card>
      <CardTitle>{tr('Screen look')}</CardTitle>
      <Body>
        {tr(
          'Choose how your counter screen looks. The picture below is your real screen with your own items.',
        )}
      </Body>
      <LookPreview draft={draft} trade={trade} sections={sections} />
      <Pick
        label={tr('Screen style')}
        value={layout.family}
        options={familiesFor(trade, sections)}
        word={familyWord}
        onPick={pickFamily}
      />
      <JobPicks layout={layout} trade={trade} sections={sections} onChange={change} />
      {layout.family !== 'desk' && (
        <>
          <Pick
            label={tr('Tile look')}
            value={layout.tileLook}
            options={POS_TILE_LOOKS}
            word={lookWord}
            onPick={(tileLook) => change({ tileLook })}
          />
          <Pick
            label={tr('Tile size')}
            value={layout.tileSize}
            options={POS_TILE_SIZES}
            word={sizeWord}
            onPick={(tileSize) => change({ tileSize })}
          />
          <Pick
            label={tr('Categories')}
            value={layout.categories}
            options={POS_CATEGORY_PLACES}
            word={(place) => (place === 'top' ? tr('On top') : tr('At the side'))}
            onPick={(categories) => change({ categories })}
          />
          <Pick
            label={tr('Cart')}
            value={layout.cartSide}
            options={POS_CART_SIDES}
            word={(side) => (side === 'right' ? tr('On the right') : tr('On the left'))}
            onPick={(cartSide) => change({ cartSide })}
          />
          {trade === 'restaurant' && (
            <Pick
              label={tr('Start on the table map')}
              value={layout.tablesFirst ? 'yes' : 'no'}
              options={YES_NO}
              word={(answer) => (answer === 'yes' ? tr('Yes') : tr('No'))}
              onPick={(answer) => change({ tablesFirst: answer === 'yes' })}
            />
          )}
          <ItemPicks layout={layout} onChange={change} />
          <CategoryColours layout={layout} onChange={change} />
        </>
      )}
      <SaveFor {...props} />
      <Btn ghost label={tr('Back to my trade’s own screen')} onPress={onReset} />
    </Card>
  )
}

/** Whether the look is the whole store's or one counter's. */
function SaveFor({ scope, onScope, target, onTarget, counters }: ScreenLookProps) {
  // Null and an empty list are treated alike: with no counter to name, a plain text replaces the
  // choice. If target matches none of the counters, no chip is active until one is tapped.
  return (
    <View style={styles.part}>
      <CardTitle>{tr('Save this look for')}</CardTitle>
      {counters && counters.length > 0 ? (
        <View style={styles.segment}>
          <Segment
            items={[
              ['store', tr('The whole store')],
              ['device', tr('Only one counter')],
            ]}
            value={scope}
            onChange={onScope}
          />
          {scope === 'device' && (
            <>
              <Body strong>{tr('Which counter')}</Body>
              <Chips>
                {counters.map(({ id, name }) => (
                  <Chip key={id} label={name} active={id === target} onPress={() => onTarget(id)} />
                ))}
              </Chips>
            </>
          )}
        </View>
      ) : (
        <>
          <Body>{tr('The whole store')}</Body>
          <Body dim>
            {tr('A look for one counter can be chosen once a Pellmark has signed in to this shop.')}
          </Body>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  part: { marginTop: 16 },
  segment: { marginTop: 8 },
})
