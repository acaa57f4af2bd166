/**
 * Of the moves of sales those that sold something: goods on a challan are only out until a bill is made of it, and what
 * its bill did not sell has come home on the same challan.
 */
export const IS_SOLD = `coalesce(document_id, '') NOT IN (
  SELECT challan.id FROM records AS challan
  WHERE challan.business_id = :business AND challan.kind = 'deliveryChallan'
    AND NOT EXISTS (SELECT 1 FROM records AS bill
      WHERE bill.business_id = :business AND bill.kind = 'invoice'
        AND bill.id = json_extract(challan.data, '$.invoiceId')
        AND json_extract(bill.data, '$.status') = 'ISSUED'))`
