/**
 * Builds one flat list of choices for job forms from nested tables of labels. The tables hold
 * nothing but words, English first; keys, levels and parents are derived from where an entry
 * stands. `toOptions` does this for both occupation tables, and a plain map does it for the
 * industries, which have nothing below them. Each occupation is directly followed by its
 * positions, which point back to it through `parent`. This runs once, when the module loads, so
 * all importers share the same array.
 */
type Label = [en: string, tc: string]
/**
 * A flat tuple of three: English, Chinese, then the positions that belong to the occupation.
 * `toOptions` takes it apart by place, so the order matters: two swapped labels are both strings
 * and would still compile.
 */
type Occupation = [...Label, positions: Label[]]

/**
 * The place in this array makes the key: the first entry becomes I01, and the last of the 25
 * becomes I25. Inserting or sorting entries shifts the keys of those that follow, so a key stored
 * earlier would then stand for another industry. Adding at the end leaves the existing keys as
 * they are.
 */
const INDUSTRIES: Label[] = [
  ['Accounting & Audit', '會計及審計'],
  ['Advertising, Media & Publishing', '廣告、傳媒及出版'],
  ['Aviation & Airport', '航空及機場'],
  ['Banking & Finance', '銀行及金融'],
  ['Beauty & Fitness', '美容及健體'],
  ['Cleaning & Hygiene', '清潔及衞生'],
  ['Construction & Engineering', '建造及工程'],
  ['Education', '教育'],
  ['Electronics & Electrical', '電子及電器'],
  ['Food & Beverage', '餐飲'],
  ['Government & Public Bodies', '政府及公營機構'],
  ['Hotel & Tourism', '酒店及旅遊'],
  ['Import, Export & Trading', '進出口及貿易'],
  ['Information Technology', '資訊科技'],
  ['Insurance', '保險'],
  ['Legal', '法律'],
  ['Logistics & Transport', '物流及運輸'],
  ['Manufacturing', '製造業'],
  ['Medical & Health', '醫療及保健'],
  ['Property & Estate Management', '地產及物業管理'],
  ['Retail & Wholesale', '零售及批發'],
  ['Security Services', '保安服務'],
  ['Social Services', '社會服務'],
  ['Telecommunications', '電訊'],
  ['Other Industries', '其他行業'],
]

/**
 * The keys count from E01 in this order, and positions count within their occupation. "Driver" is
 * the 12th entry, so it gets E12, and "Train Captain", its fourth position, gets E1204. Moving an
 * occupation therefore changes the keys of its positions too. Nothing sorts the list later:
 * occupations stand by English name, with "Other Occupations" at the end.
 */
const EMPLOYED: Occupation[] = [
  [
    'Accounts & Finance Staff',
    '會計及財務人員',
    [
      ['Financial Controller', '財務總監'],
      ['Accountant', '會計師'],
      ['Accounts Clerk', '會計文員'],
      ['Auditor', '核數師'],
    ],
  ],
  [
    'Administration & Office Staff',
    '行政及文職人員',
    [
      ['Administration Manager', '行政經理'],
      ['Secretary', '秘書'],
      ['Office Clerk', '辦公室文員'],
      ['Receptionist', '接待員'],
      ['Office Assistant', '辦公室助理'],
    ],
  ],
  [
    'Aircraft & Airport Staff',
    '航空及機場人員',
    [
      ['Pilot', '機師'],
      ['Cabin Crew', '機艙服務員'],
      ['Ground Staff', '地勤人員'],
      ['Aircraft Technician', '飛機維修技術員'],
    ],
  ],
  [
    'Building & Site Worker',
    '建築及地盤工人',
    [
      ['Site Foreman', '地盤管工'],
      ['Electrician', '電工'],
      ['Plumber', '水喉工'],
      ['Scaffolder', '棚工'],
      ['Site Labourer', '地盤雜工'],
    ],
  ],
  [
    'Caretaker & Security Guard',
    '管理員及保安員',
    [
      ['Security Supervisor', '保安主管'],
      ['Building Attendant', '大廈管理員'],
      ['Car Park Attendant', '停車場管理員'],
    ],
  ],
  [
    'Civil Servant',
    '公務員',
    [
      ['Directorate Officer', '首長級人員'],
      ['Executive Officer', '行政主任'],
      ['Clerical Officer', '文書主任'],
      ['Government Workman', '政府工人'],
    ],
  ],
  [
    'Cleaner & Domestic Worker',
    '清潔及家務工人',
    [
      ['Cleaning Supervisor', '清潔主管'],
      ['Office Cleaner', '辦公室清潔員'],
      ['Domestic Helper', '家務助理'],
      ['Street Cleaner', '街道清潔員'],
    ],
  ],
  [
    'Cook & Kitchen Staff',
    '廚師及廚房人員',
    [
      ['Head Chef', '主廚'],
      ['Dim Sum Chef', '點心師傅'],
      ['Kitchen Hand', '廚房幫工'],
      ['Dishwasher', '洗碗員'],
    ],
  ],
  [
    'Customer Service Staff',
    '客戶服務人員',
    [
      ['Customer Service Manager', '客戶服務經理'],
      ['Customer Service Officer', '客戶服務主任'],
      ['Hotline Operator', '熱線接線生'],
    ],
  ],
  [
    'Designer & Creative Staff',
    '設計及創作人員',
    [
      ['Art Director', '美術總監'],
      ['Graphic Designer', '平面設計師'],
      ['Interior Designer', '室內設計師'],
      ['Photographer', '攝影師'],
    ],
  ],
  [
    'Disciplined Services Officer',
    '紀律部隊人員',
    [
      ['Inspector', '督察'],
      ['Police Constable', '警員'],
      ['Fireman', '消防員'],
      ['Customs Officer', '海關關員'],
      ['Ambulanceman', '救護員'],
    ],
  ],
  [
    'Driver',
    '司機',
    [
      ['Bus Captain', '巴士車長'],
      ['Lorry Driver', '貨車司機'],
      ['Private Chauffeur', '私人司機'],
      ['Train Captain', '列車車長'],
    ],
  ],
  [
    'Engineer',
    '工程師',
    [
      ['Senior Engineer', '高級工程師'],
      ['Building Services Engineer', '屋宇設備工程師'],
      ['Site Engineer', '地盤工程師'],
      ['Assistant Engineer', '助理工程師'],
    ],
  ],
  [
    'Factory & Warehouse Worker',
    '工廠及倉務工人',
    [
      ['Production Supervisor', '生產主管'],
      ['Machine Operator', '機器操作員'],
      ['Warehouse Keeper', '倉務員'],
      ['Packer', '包裝員'],
    ],
  ],
  [
    'Hairdresser & Beautician',
    '髮型師及美容師',
    [
      ['Salon Manager', '髮廊經理'],
      ['Hair Stylist', '資深髮型師'],
      ['Beauty Therapist', '美容治療師'],
      ['Salon Junior', '髮廊學徒'],
    ],
  ],
  [
    'Hotel & Travel Staff',
    '酒店及旅遊從業員',
    [
      ['Hotel Manager', '酒店經理'],
      ['Front Desk Officer', '前台主任'],
      ['Room Attendant', '房務員'],
      ['Tour Guide', '導遊'],
    ],
  ],
  [
    'IT Professional',
    '資訊科技專業人員',
    [
      ['IT Manager', '資訊科技經理'],
      ['Software Developer', '軟件開發員'],
      ['System Analyst', '系統分析員'],
      ['Technical Support Officer', '技術支援主任'],
    ],
  ],
  [
    'Legal Professional',
    '法律專業人員',
    [
      ['Solicitor', '律師'],
      ['Barrister', '大律師'],
      ['Legal Executive', '法律行政人員'],
      ['Legal Clerk', '法律文員'],
    ],
  ],
  [
    'Manager & Executive',
    '經理及行政人員',
    [
      ['Chief Executive', '行政總裁'],
      ['Director', '董事'],
      ['General Manager', '總經理'],
      ['Department Manager', '部門經理'],
      ['Assistant Manager', '副經理'],
    ],
  ],
  [
    'Medical Professional',
    '醫護專業人員',
    [
      ['Doctor', '醫生'],
      ['Dentist', '牙醫'],
      ['Registered Nurse', '註冊護士'],
      ['Physiotherapist', '物理治療師'],
      ['Care Assistant', '護理員'],
    ],
  ],
  [
    'Messenger & Courier',
    '信差及速遞員',
    [
      ['Postman', '郵差'],
      ['Office Messenger', '辦公室信差'],
      ['Delivery Rider', '外賣速遞員'],
    ],
  ],
  [
    'Sales & Marketing Staff',
    '銷售及市場推廣人員',
    [
      ['Sales Manager', '營業經理'],
      ['Marketing Officer', '市場推廣主任'],
      ['Sales Representative', '營業代表'],
      ['Shop Assistant', '店務員'],
      ['Cashier', '收銀員'],
    ],
  ],
  [
    'Social Worker',
    '社工',
    [
      ['Team Leader', '隊長'],
      ['Registered Social Worker', '註冊社工'],
      ['Welfare Worker', '福利工作員'],
    ],
  ],
  [
    'Teacher & Lecturer',
    '教師及講師',
    [
      ['School Principal', '校長'],
      ['University Lecturer', '大學講師'],
      ['Secondary School Teacher', '中學教師'],
      ['Primary School Teacher', '小學教師'],
      ['Kindergarten Teacher', '幼稚園教師'],
      ['Tutor', '補習導師'],
    ],
  ],
  [
    'Waiter & Restaurant Staff',
    '侍應及樓面人員',
    [
      ['Restaurant Manager', '餐廳經理'],
      ['Captain', '部長'],
      ['Waiting Staff', '樓面侍應'],
      ['Barista', '咖啡師'],
    ],
  ],
  [
    'Other Occupations',
    '其他職業',
    [
      ['Supervisor', '主管'],
      ['Officer', '主任'],
      ['General Staff', '一般職員'],
      ['Trainee', '見習生'],
    ],
  ],
]

/**
 * Keys start with S here, so they can't clash with those of employed people, although both tables
 * count from 01. "Taxi Driver" is S02, and "Taxi Renter-Driver" is S0202.
 */
const SELF_EMPLOYED: Occupation[] = [
  [
    'Company Owner',
    '公司東主',
    [
      ['Sole Proprietor', '獨資經營者'],
      ['Partner', '合夥人'],
      ['Shareholding Director', '持股董事'],
    ],
  ],
  [
    'Taxi Driver',
    '的士司機',
    [
      ['Taxi Owner-Driver', '的士車主司機'],
      ['Taxi Renter-Driver', '租車的士司機'],
    ],
  ],
  [
    'Light Goods & Minibus Driver',
    '輕型貨車及小巴司機',
    [
      ['Van Owner-Driver', '貨車車主司機'],
      ['Minibus Renter-Driver', '租車小巴司機'],
    ],
  ],
  [
    'Hawker & Market Stall Keeper',
    '小販及街市檔主',
    [
      ['Licensed Hawker', '持牌小販'],
      ['Market Stall Tenant', '街市檔位租戶'],
    ],
  ],
  [
    'Online Shop Keeper',
    '網店店主',
    [
      ['Online Retailer', '網上零售商'],
      ['Live Stream Seller', '直播賣家'],
    ],
  ],
  [
    'Insurance & Property Agent',
    '保險及地產代理',
    [
      ['Insurance Agent', '保險代理人'],
      ['Estate Agent', '地產代理人'],
    ],
  ],
  [
    'Contractor & Decorator',
    '判頭及裝修師傅',
    [
      ['Subcontractor', '分判商'],
      ['Renovation Worker', '裝修工人'],
    ],
  ],
  [
    'Freelance Professional',
    '自由專業人士',
    [
      ['Freelance Designer', '自由設計師'],
      ['Freelance Writer', '自由撰稿人'],
      ['Consultant', '顧問'],
      ['Private Tutor', '私人補習老師'],
    ],
  ],
  [
    'Coach & Performer',
    '教練及表演者',
    [
      ['Fitness Coach', '健身教練'],
      ['Musician', '樂手'],
      ['Dance Instructor', '舞蹈導師'],
    ],
  ],
  [
    'Other Self-Employment',
    '其他自僱工作',
    [
      ['Owner', '東主'],
      ['Independent Worker', '獨立工作者'],
    ],
  ],
]

/**
 * `val1` is the Chinese label and `val2` the English one, the reverse of the order in the tables.
 * `level` is 1 for an industry, 2 for an occupation and 3 for a position. `parent` of a position
 * is the key of its occupation. It is null for industries and employed occupations, but "S" for
 * self-employed ones, so a null parent doesn't identify all options of level 2.
 */
type Option = { key: string; val1: string; val2: string; type: string; level: number; parent: string | null }

/**
 * `i` counts from 0 and the key from 1: `toKey('I', 0)` gives I01. `letter` can also be a whole
 * key, which is how positions get theirs: `toKey('E12', 3)` gives E1204. Padding doesn't cut, so a
 * 100th entry would get three digits and a longer key than the others.
 */
const toKey = (letter: string, i: number) => letter + String(i + 1).padStart(2, '0')

/**
 * Occupations and their positions share the same `type`, so `level` has to tell them apart.
 * `parent` applies to the occupations only; positions get the key of the occupation above them.
 */
const toOptions = (letter: string, type: string, parent: string | null, occupations: Occupation[]): Option[] =>
  occupations.flatMap(([val2, val1, positions], i) => {
    // Needed three times: as the occupation's own key, as the start of its positions' keys, and as
    // their `parent`.
    const key = toKey(letter, i)
    // `flatMap` removes the array around each group, so "Driver" adds five options in a row: E12,
    // then E1201 to E1204 with parent E12. In the inner function, `val2` and `val1` hide the names
    // outside, so each position carries its own labels and not those of the occupation.
    return [
      { key, val1, val2, type, level: 2, parent },
      ...positions.map(([val2, val1], p) => ({ key: toKey(key, p), val1, val2, type, level: 3, parent: key })),
    ]
  })

/**
 * Options for industry, occupation and position, in one list. The app tells them apart by `type`, `level` and `parent`.
 */
export const JOB_OPTIONS: Option[] = [
  ...INDUSTRIES.map(([val2, val1], i) => ({
    key: toKey('I', i),
    val1,
    val2,
    type: 'INDUSTRY',
    level: 1,
    parent: null,
  })),
  ...toOptions('E', 'OCCUPATION_EMPLOYED', null, EMPLOYED),
  ...toOptions('S', 'OCCUPATION_SELF_EMPLOYED', 'S', SELF_EMPLOYED),
]
