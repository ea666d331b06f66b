/*
 * Lays out the prepared fields of one section as a titled card. `toRows` first arranges them in
 * pairs, then each row is drawn as cells of equal width, with an icon beside a marked field. An
 * empty cell is drawn too, so that a single field keeps to its half.
 */
import { View } from 'react-native'
import { IamSmartIcon } from '@/application/iamSmart/useIamSmartProfile'
import { SECTION_CONFIG, type SectionName } from '@/core/helpers/sections'
import { Field, Row } from '@/forms/kit/Field'
import { useTexts } from '@/i18n/translator'
import { Card } from '@/application/card/Card'
import { CardHeader } from '@/application/card/CardHeader'
import { makeStyle } from '@/ui/dimensions'
import type { SummaryField } from './summaryFields'

/** Shows one section of an unfinished application, read-only. */
export function SummarySection({ section, fields }: { section: SectionName; fields: SummaryField[] }) {
  const t = useTexts()
  const style = useStyle()
  return (
    <View>
      <CardHeader title={t(SECTION_CONFIG[section].titleKey)} />
      <Card>
        {toRows(fields).map(row => (
          <Row key={row[0]?.name} style={style.row}>
            {row.map((field, i) => (
              <View key={field?.name ?? i} style={style.half}>
                {field && <Field label={field.label} value={field.value} />}
                {field?.isMarked && <IamSmartIcon />}
              </View>
            ))}
          </Row>
        ))}
      </Card>
    </View>
  )
}

/** Puts two fields into each row. The e-mail address has a row of its own. */
function toRows(fields: SummaryField[]) {
  // Undefined marks a free right half. For example, A, B, `emailAddress`, C becomes [A, B],
  // [emailAddress], [C, undefined].
  const rows: (SummaryField | undefined)[][] = []
  for (const field of fields) {
    const row = rows.at(-1)
    if (field.name === 'emailAddress') rows.push([field])
    else if (row?.length === 2 && !row[1]) row[1] = field
    else rows.push([field, undefined])
  }
  return rows
}

/**
 * Cells share the width through `flex: 1`: two get half each, and the single cell of the e-mail
 * row gets all of it.
 */
const useStyle = makeStyle(() => ({
  row: { gap: 12 },
  half: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
}))
