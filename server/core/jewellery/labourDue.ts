import type { Shop } from '../../frame/shop'
import { karigarJobs, labourDueOn } from './karigarJobs'

/** The jobs on which a karigar is still to be paid, the oldest first. */
export const labourDueTo = (shop: Shop, contactId: string) =>
  karigarJobs(shop)
    .list({ where: { contactId } })
    .map((job) => ({ job, number: job.number, duePaise: labourDueOn(shop, job).duePaise }))
    .filter(({ duePaise }) => duePaise > 0)
