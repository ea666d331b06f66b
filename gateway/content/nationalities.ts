/**
 * Pairs of country codes. The lender uses the three letters, and `Intl.DisplayNames` needs the two. Common
 * nationalities come first.
 */
const COMMON = 'HKG HK,CHN CN,MAC MO,TWN TW,PHL PH,IDN ID,IND IN,NPL NP,PAK PK,GBR GB,CAN CA,AUS AU,USA US'
const OTHERS =
  'AFG AF,ALB AL,DZA DZ,AND AD,AGO AO,ATG AG,ARG AR,ARM AM,AUT AT,AZE AZ,BHS BS,BHR BH,BGD BD,BRB BB,BLR BY,BEL BE,' +
  'BLZ BZ,BEN BJ,BTN BT,BOL BO,BIH BA,BWA BW,BRA BR,BRN BN,BGR BG,BFA BF,BDI BI,KHM KH,CMR CM,CPV CV,CAF CF,TCD TD,' +
  'CHL CL,COL CO,COM KM,COG CG,COD CD,CRI CR,CIV CI,HRV HR,CUB CU,CYP CY,CZE CZ,DNK DK,DJI DJ,DMA DM,DOM DO,ECU EC,' +
  'EGY EG,SLV SV,GNQ GQ,ERI ER,EST EE,SWZ SZ,ETH ET,FJI FJ,FIN FI,FRA FR,GAB GA,GMB GM,GEO GE,DEU DE,GHA GH,GRC GR,' +
  'GRD GD,GTM GT,GIN GN,GNB GW,GUY GY,HTI HT,HND HN,HUN HU,ISL IS,IRN IR,IRQ IQ,IRL IE,ISR IL,ITA IT,JAM JM,JPN JP,' +
  'JOR JO,KAZ KZ,KEN KE,KIR KI,KOR KR,PRK KP,KWT KW,KGZ KG,LAO LA,LVA LV,LBN LB,LSO LS,LBR LR,LBY LY,LIE LI,LTU LT,' +
  'LUX LU,MDG MG,MWI MW,MYS MY,MDV MV,MLI ML,MLT MT,MHL MH,MRT MR,MUS MU,MEX MX,FSM FM,MDA MD,MCO MC,MNG MN,MNE ME,' +
  'MAR MA,MOZ MZ,MMR MM,NAM NA,NRU NR,NLD NL,NZL NZ,NIC NI,NER NE,NGA NG,MKD MK,NOR NO,OMN OM,PLW PW,PSE PS,PAN PA,' +
  'PNG PG,PRY PY,PER PE,POL PL,PRT PT,QAT QA,ROU RO,RUS RU,RWA RW,KNA KN,LCA LC,VCT VC,WSM WS,SMR SM,STP ST,SAU SA,' +
  'SEN SN,SRB RS,SYC SC,SLE SL,SGP SG,SVK SK,SVN SI,SLB SB,SOM SO,ZAF ZA,SSD SS,ESP ES,LKA LK,SDN SD,SUR SR,SWE SE,' +
  'CHE CH,SYR SY,TJK TJ,TZA TZ,THA TH,TLS TL,TGO TG,TON TO,TTO TT,TUN TN,TUR TR,TKM TM,TUV TV,UGA UG,UKR UA,ARE AE,' +
  'URY UY,UZB UZ,VUT VU,VAT VA,VEN VE,VNM VN,YEM YE,ZMB ZM,ZWE ZW'

/**
 * Returns the nationalities that forms offer: common ones first, then the others by English name. Each has its code and
 * the name of the country in English and Chinese. The last entry is "Others" (`OTH`).
 */
export function listNationalities() {
  const namesIn = (language: string) => {
    const [long, short] = (['long', 'short'] as const).map(
      style => new Intl.DisplayNames(language, { type: 'region', style }),
    )
    // The long names of Hong Kong and Macau say that they are special administrative regions.
    return (region: string) => (/^(HK|MO)$/.test(region) ? short : long)?.of(region) ?? region
  }
  const [en, tc, sc] = [namesIn('en'), namesIn('zh-Hant-HK'), namesIn('zh-Hans')]
  const name = (entry: string) => {
    const [value = '', region = ''] = entry.split(' ')
    return { value, nameEn: en(region), nameTc: tc(region), nameSc: sc(region) }
  }
  return [
    ...COMMON.split(',').map(name),
    ...OTHERS.split(',')
      .map(name)
      .sort((a, b) => a.nameEn.localeCompare(b.nameEn, 'en')),
    { value: 'OTH', nameEn: 'Others', nameTc: '其他', nameSc: '其他' },
  ].map((nationality, i) => ({ ...nationality, displayOrder: i + 1 }))
}
