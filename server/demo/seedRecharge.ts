/*
 * Gives a shop with the recharge section a topped-up wallet and two example jobs, one that earns a
 * commission and one that earns a fee.
 */
import type { NewRechargeJob } from '#/desks/recharge/rules/job'
import { businessOf } from '../core/business/business'
import { takeJob } from '../core/recharge/jobs'
import { moveWallet } from '../core/recharge/wallet'
import type { Shop } from '../frame/shop'

const EXAMPLES: readonly NewRechargeJob[] = [
  {
    kind: 'MOBILE',
    provider: 'Tarang Mobile',
    target: '9825011020',
    facePaise: 299_00,
    feePaise: 0,
    commissionPaise: 8_97,
    useWallet: true,
    payMode: 'CASH',
  },
  {
    kind: 'CSC',
    provider: 'Income certificate',
    customerName: 'Savita Rathod',
    facePaise: 20_00,
    feePaise: 40_00,
    commissionPaise: 0,
    useWallet: true,
    payMode: 'CASH',
  },
]

export function seedRecharge(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('recharge')) return
  // The top-up of 5,000 rupees comes before the jobs, since both are marked to use the wallet.
  moveWallet(shop, { kind: 'TOPUP', amountPaise: 5_000_00, cash: false })
  for (const job of EXAMPLES) takeJob(shop, job)
}
