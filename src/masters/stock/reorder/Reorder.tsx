/*
 * Lays out the reorder screen: the supplier's delivery days, the suggested items and articles, the
 * button that makes draft orders, those drafts, and the levels per article. All state and actions
 * come from `useReorder` and are passed down as `desk`, so the rows, the button and the list of
 * drafts work on the same quantities. Suggestions are read first, then adjusted in the rows, made
 * into drafts and confirmed one by one. Without a connection, suggestions that were already read
 * stay visible, but no orders can be made from them.
 */
import { qtyText } from '#/billing/units'
import { StyleSheet, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { useBillAction } from '#/trade/useBillAction'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import type { ReorderArticle, ReorderItem } from '../inventory/client'
import { ReadFailed } from '../parts/ReadFailed'
import { ArticleLevels } from './ArticleLevels'
import { OrderRow, PackBox } from './ReorderRow'
import { type ReorderDesk, useReorder } from './useReorder'

/** What the shop should buy again, and the orders for it. */
export function Reorder() {
  // The hook is called once here and its result handed down; a second call in a row would have its
  // own quantities and choices.
  const desk = useReorder()
  const { load, view, rows, problem, orders } = desk
  // Data that has been read outlives a later failure: the error and its retry button show only as
  // long as there is no data at all.
  const { data, error, online } = load
  // Governs the order button and the notes that belong to it. Someone who may not order still sees
  // the suggestions, the quantities and the article levels.
  const canOrder = useBillAction('purchaseOrders')
  // The bare note is only for being offline with nothing read yet. This check has to stay below
  // the hooks, which must run on every render.
  if (!online && !data) {
    return (
      <Note>
        {tr(
          'Reorder suggestions need a connection — they are worked out from every sale on every device.',
        )}
      </Note>
    )
  }
  // Before there is data, either the failure or "Reading…" shows, never both. "Nothing needs
  // ordering" also requires that no item lacks a supplier: with no rows but one such item, only
  // the sentence naming that item appears. The order button stays visible when every row is left
  // out, but is disabled because `wanted` is empty.
  return (
    <View style={styles.desk}>
      <Foot>
        {tr(
          'Suggested order = average daily sales × days the supplier takes + your reorder level − stock in hand.',
        )}
      </Foot>
      <Foot>
        {tr(
          'An item with no reorder level of its own is planned with a week of its average sales.',
        )}
      </Foot>
      <Field
        label={tr('Supplier takes (days)')}
        keyboardType="number-pad"
        maxLength={3}
        value={desk.days}
        onChangeText={desk.setDays}
      />
      {!data && error !== undefined && <ReadFailed error={error} onRetry={load.reload} />}
      {!data && error === undefined && <Note>{tr('Reading…')}</Note>}
      {data && rows.length === 0 && view.noSupplier.length === 0 && (
        <Note>{tr('Nothing needs ordering right now.')}</Note>
      )}
      {view.orderItems.length > 0 && (
        <Card>
          {view.orderItems.map((item, at) => (
            <OrderRow
              key={item.productId}
              name={item.name}
              facts={dotted([
                trf(
                  'In hand {0} · sells {1}/day · {2}',
                  qtyText(item.onHand),
                  qtyText(item.avgDaily),
                  item.supplier?.name ?? '',
                ),
                orderedWords(item),
              ])}
              row={item}
              first={at === 0}
              desk={desk}
            >
              <PackBox item={item} desk={desk} />
            </OrderRow>
          ))}
        </Card>
      )}
      {view.orderArticles.map((article) => (
        <Article key={article.articleId} article={article} desk={desk} />
      ))}
      {view.noSupplier.length > 0 && (
        <Foot>
          {trf(
            'Also running low, but never bought on a purchase bill, so there is no supplier to order from: {0}. Buy them once with a purchase bill and they join this list.',
            view.noSupplier.join(', '),
          )}
        </Foot>
      )}
      {canOrder && desk.unread.length > 0 && (
        <Note tone="danger">
          {trf('Not ordered: type how many, such as 12 or 2.5, for {0}.', desk.unread.join(', '))}
        </Note>
      )}
      {canOrder && rows.length > 0 && (
        <Btn
          label={tr('Make draft purchase orders')}
          busy={desk.isMaking}
          disabled={desk.wanted.length === 0 || !online}
          onPress={() => void desk.make()}
        />
      )}
      {canOrder && rows.length > 0 && !online && <Foot>{tr('This needs a connection.')}</Foot>}
      {problem !== '' && <Note tone="danger">{problem}</Note>}
      {orders.length > 0 && <Orders desk={desk} />}
      {view.allArticles.length > 0 && (
        <ArticleLevels articles={view.allArticles} onSaved={load.reload} />
      )}
    </View>
  )
}

/** It goes on being suggested: whoever reads the day knows whether that order is still to come. */
const orderedWords = ({ ordered }: Pick<ReorderItem, 'ordered'>): string | null =>
  ordered
    ? trf(
        'ordered already on {0} ({1})',
        ordered.orderNumber,
        dateText(ordered.day, getLang(), { yy: true }),
      )
    : null

/**
 * Says how an article's level was divided among its sizes. No source gives an empty string, so the
 * facts line says nothing about it.
 */
function curveWords(source: string | undefined): string {
  if (source === undefined) return ''
  if (source === 'typed') return tr('size curve as you set it')
  // Any source other than "typed" and "sales" ends up here as an equal split, so a new kind of
  // source needs its own case above.
  return source === 'sales' ? tr('sizes split by what sold') : tr('sizes split equally')
}

function Article({ article, desk }: { article: ReorderArticle; desk: ReorderDesk }) {
  // `level` belongs to the whole article. If it is null, both the level and each size's share of
  // it are left out, since a share of nothing would mislead; a level of 0 is still shown. A size
  // without a supplier is drawn closed: its suggestion can be read, but not picked or changed.
  const { name, onHand, level, curveSource, sizes } = article
  return (
    <Card>
      <Label>{name}</Label>
      <Foot>
        {dotted([
          trf('In hand {0}', qtyText(onHand)),
          level !== null && trf('Level {0}', qtyText(level)),
          curveWords(curveSource),
        ])}
      </Foot>
      {sizes.map((row, at) => (
        <OrderRow
          key={row.productId}
          name={dotted([row.size || '—', row.colour])}
          facts={dotted([
            trf('In hand {0}', qtyText(row.onHand)),
            level !== null && trf('Share of level {0}', qtyText(row.target)),
            row.supplier?.name ?? tr('no supplier yet'),
            orderedWords(row),
          ])}
          row={row}
          isClosed={row.supplier === null}
          first={at === 0}
          desk={desk}
        />
      ))}
    </Card>
  )
}

/**
 * Lists the drafts held by the desk, each with its own confirm button.
 */
function Orders({ desk }: { desk: ReorderDesk }) {
  return (
    <Card>
      <Label>{tr('DRAFT ORDERS — CHECK, THEN CONFIRM')}</Label>
      {desk.orders.map(({ id, orderNumber, vendorName, confirmed }) => (
        <View key={id} style={styles.order}>
          <View style={styles.words}>
            <Foot style={styles.plain}>{`${orderNumber} · ${vendorName}`}</Foot>
          </View>
          <Btn
            kind="ghost"
            label={confirmed ? tr('Confirmed') : tr('Confirm')}
            disabled={confirmed || desk.isConfirming}
            onPress={() => void desk.confirm(id)}
          />
        </View>
      ))}
      <Foot>
        {tr(
          'Drafts are never sent to anyone. Open them under Purchases → Orders to change them; confirm when they are right.',
        )}
      </Foot>
    </Card>
  )
}

const styles = StyleSheet.create({
  desk: { gap: 10 },
  order: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 4 },
  words: { flex: 1, minWidth: 0 },
  plain: { marginTop: 0 },
})
