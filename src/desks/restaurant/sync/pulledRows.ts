/*
 * Turns pulled records into column values for the restaurant's tables, one function for each kind
 * of row. The field readers give null for what they can't use; columns that need a value then get
 * a default, the others stay null. Nothing is written here: applyRestaurant adds ids and sync
 * columns and decides which values are taken. Since it compares them with the stored columns by
 * ===, they must be plain values in their stored form.
 */
import {
  flagOf,
  numberOf,
  textOf,
  timeOf,
  trimmedOf,
  type Pulled,
} from '#/store/fields/pulledValues'
import { jsonList } from '#/store/fields/reading'

/** How the restaurant's rows are stored as the server tells them. */

export const areaValues = (area: Pulled) => ({
  name: textOf(area['name']) ?? '',
  sort_order: numberOf(area['sortOrder']) ?? 0,
  deleted_at: timeOf(area['deletedAt']),
})

export const tableValues = (table: Pulled) => ({
  ...areaValues(table),
  seats: numberOf(table['seats']) ?? 0,
  area_id: textOf(table['areaId']),
})

/**
 * The category ids are kept as JSON text in one column. Passing them through jsonList first means
 * that only what it reads as a list is stored.
 */
export const stationValues = (station: Pulled) => ({
  name: textOf(station['name']) ?? '',
  category_ids: JSON.stringify(jsonList(JSON.stringify(station['categoryIds'] ?? []))),
  is_default: flagOf(station['isDefault']) ?? false,
  deleted_at: timeOf(station['deletedAt']),
})

/**
 * No billed_dishes here, so a pull never touches the phone's own record of what it billed.
 */
export const orderValues = (order: Pulled, now: number) => ({
  order_type: textOf(order['orderType']) ?? 'DINE_IN',
  table_id: textOf(order['tableId']),
  token_number: numberOf(order['tokenNumber']),
  device_tag: textOf(order['deviceTag']),
  status: textOf(order['status']) ?? 'OPEN',
  guests: numberOf(order['guests']),
  customer_name: trimmedOf(order['customerName']),
  customer_phone: trimmedOf(order['customerPhone']),
  delivery_address: trimmedOf(order['deliveryAddress']),
  service_charge_bps: numberOf(order['serviceChargeBps']) ?? 0,
  discount_bps: numberOf(order['discountBps']) ?? 0,
  discount_paise: numberOf(order['discountPaise']) ?? 0,
  source: textOf(order['source']) ?? 'STAFF',
  opened_at: timeOf(order['openedAt']) ?? now,
  bill_printed_at: timeOf(order['billPrintedAt']),
  billed_at: timeOf(order['billedAt']),
  merged_into_id: textOf(order['mergedIntoId']),
  deleted_at: timeOf(order['deletedAt']),
})

export const kotValues = (kot: Pulled, now: number) => ({
  order_id: textOf(kot['orderId']) ?? '',
  kot_number: numberOf(kot['kotNumber']) ?? 0,
  device_tag: textOf(kot['deviceTag']),
  station_id: textOf(kot['stationId']),
  status: textOf(kot['status']) ?? 'OPEN',
  ready_at: timeOf(kot['readyAt']),
  created_at: timeOf(kot['createdAt']) ?? now,
})

/**
 * A quantity is stored as text: '1.5' stays as it is, the number 2 becomes '2', and a missing one
 * ''. The product goes through localId because the row must point to the phone's own item.
 */
export const dishValues = (dish: Pulled, localId: (serverId: string) => string, now: number) => ({
  order_id: textOf(dish['orderId']) ?? '',
  product_id: localId(textOf(dish['productId']) ?? ''),
  name: textOf(dish['name']) ?? '',
  qty: textOf(dish['quantity']) ?? String(numberOf(dish['quantity']) ?? ''),
  unit_price_paise: numberOf(dish['unitPricePaise']) ?? 0,
  note: trimmedOf(dish['note']),
  comes_on: textOf(dish['comesOn']),
  status: textOf(dish['status']) ?? 'NEW',
  kot_id: textOf(dish['kotId']),
  station_id: textOf(dish['stationId']),
  source: textOf(dish['source']) ?? 'STAFF',
  void_reason: textOf(dish['voidReason']),
  sent_at: timeOf(dish['sentAt']),
  ready_at: timeOf(dish['readyAt']),
  voided_at: timeOf(dish['voidedAt']),
  created_at: timeOf(dish['createdAt']) ?? now,
})
