import bigFiveMicrosoft from 'pdfjs-dist/cmaps/ETenms-B5-H.bcmap'
import bigFive from 'pdfjs-dist/cmaps/ETen-B5-H.bcmap'
import bigFiveHongKong from 'pdfjs-dist/cmaps/HKscs-B5-H.bcmap'
import toUnicode from 'pdfjs-dist/cmaps/Adobe-CNS1-UCS2.bcmap'
import unicode2 from 'pdfjs-dist/cmaps/UniCNS-UCS2-H.bcmap'
import unicode16 from 'pdfjs-dist/cmaps/UniCNS-UTF16-H.bcmap'

const TABLES: Record<string, string> = {
  'Adobe-CNS1-UCS2': toUnicode,
  'ETen-B5-H': bigFive,
  'ETenms-B5-H': bigFiveMicrosoft,
  'HKscs-B5-H': bigFiveHongKong,
  'UniCNS-UCS2-H': unicode2,
  'UniCNS-UTF16-H': unicode16,
}

/** Documents that don't bring their Chinese letters with them, as many statements do, need one of these tables. */
export class ChineseLetters {
  async fetch({ name }: { name: string }) {
    const address = TABLES[name]
    if (!address) throw new Error(`No table for ${name}`)
    return { cMapData: new Uint8Array(await read(address)), isCompressed: true }
  }
}

/** On a phone the tables are files, which `fetch` refuses. */
const read = (address: string) =>
  new Promise<ArrayBuffer>((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('GET', address)
    request.responseType = 'arraybuffer'
    request.onload = () => resolve(request.response)
    request.onerror = reject
    request.send()
  })
