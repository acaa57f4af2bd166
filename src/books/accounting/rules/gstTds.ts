/** Of the GST law, by which public bodies keep back 2 % of what they pay. It is no income tax. */
export const GST_TDS_SECTION = 'GST 51'
