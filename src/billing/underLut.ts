interface ExportTerms {
  supplyType?: string | null | undefined
  exportType?: string | null | undefined
}

/** An export, or a supply to a special economic zone, under a letter of undertaking bears no GST. */
export const isUnderLut = ({ supplyType, exportType }: ExportTerms): boolean =>
  Boolean(supplyType) && exportType === 'WITHOUT_IGST_LUT'
