/**
 * Builds the list of teams for four leagues from compact text tables, once, when the module loads.
 * Each table is cut into lines and each line at its bars, and the pieces become one `Team` object,
 * with an id that comes from the line's position rather than from the text. The league names are
 * the keys of the tables, so the tables, the type of the names and the exported lists stay in
 * step. Importers share the same arrays and objects, so a change made to a team by one of them is
 * seen by the others.
 */
export type Team = {
  /**
   * A decimal number as a string, unique across all leagues, unlike the short code or the alias.
   */
  id: string;
  /**
   * Place and alias joined by a space, such as "Denver Nuggets".
   */
  name: string;
  /**
   * The nickname alone. It can repeat between leagues: "Giants" is in both the NFL and the MLB
   * table.
   */
  alias: string;
  /**
   * Unique only within a league: DEN is the Nuggets in one table and the Broncos in another.
   */
  shortCode: string;
  primaryColor: string;
  secondaryColor: string;
};

/** One team a line: code, place, nickname and the two colours. */
const tables = {
  NBA: `
    DEN|Denver|Nuggets|#0E2240|#FEC524
    BOS|Boston|Celtics|#007A33|#BA9653
    ATL|Atlanta|Hawks|#E03A3E|#C1D32F
    BKN|Brooklyn|Nets|#000000|#FFFFFF
    CHA|Charlotte|Hornets|#1D1160|#00788C
    CHI|Chicago|Bulls|#CE1141|#000000
    CLE|Cleveland|Cavaliers|#860038|#FDBB30
    DAL|Dallas|Mavericks|#00538C|#B8C4CA
    DET|Detroit|Pistons|#C8102E|#1D42BA
    GSW|Golden State|Warriors|#1D428A|#FFC72C
    HOU|Houston|Rockets|#CE1141|#C4CED4
    IND|Indiana|Pacers|#002D62|#FDBB30
    LAC|Los Angeles|Clippers|#C8102E|#1D428A
    LAL|Los Angeles|Lakers|#552583|#FDB927
    MEM|Memphis|Grizzlies|#5D76A9|#12173F
    MIA|Miami|Heat|#98002E|#F9A01B
    MIL|Milwaukee|Bucks|#00471B|#EEE1C6
    MIN|Minnesota|Timberwolves|#0C2340|#78BE20
    NOP|New Orleans|Pelicans|#0C2340|#C8102E
    NYK|New York|Knicks|#006BB6|#F58426
    OKC|Oklahoma City|Thunder|#007AC1|#EF3B24
    ORL|Orlando|Magic|#0077C0|#C4CED4
    PHI|Philadelphia|76ers|#006BB6|#ED174C
    PHX|Phoenix|Suns|#1D1160|#E56020
    POR|Portland|Trail Blazers|#E03A3E|#000000
    SAC|Sacramento|Kings|#5A2B81|#63727A
    SAS|San Antonio|Spurs|#C4CED4|#000000
    TOR|Toronto|Raptors|#CE1141|#000000
    UTA|Utah|Jazz|#002B5C|#F9A01B
    WAS|Washington|Wizards|#002B5C|#E31837`,
  NFL: `
    ARI|Arizona|Cardinals|#97233F|#FFB612
    ATL|Atlanta|Falcons|#A71930|#000000
    BAL|Baltimore|Ravens|#241773|#9E7C0C
    BUF|Buffalo|Bills|#00338D|#C60C30
    CAR|Carolina|Panthers|#0085CA|#101820
    CHI|Chicago|Bears|#0B162A|#C83803
    CIN|Cincinnati|Bengals|#FB4F14|#000000
    CLE|Cleveland|Browns|#311D00|#FF3C00
    DAL|Dallas|Cowboys|#003594|#869397
    DEN|Denver|Broncos|#FB4F14|#002244
    DET|Detroit|Lions|#0076B6|#B0B7BC
    GB|Green Bay|Packers|#203731|#FFB612
    HOU|Houston|Texans|#03202F|#A71930
    IND|Indianapolis|Colts|#002C5F|#A2AAAD
    JAX|Jacksonville|Jaguars|#006778|#D7A22A
    KC|Kansas City|Chiefs|#E31837|#FFB81C
    LAC|Los Angeles|Chargers|#0080C6|#FFC20E
    LAR|Los Angeles|Rams|#003594|#FFA300
    LV|Las Vegas|Raiders|#000000|#A5ACAF
    MIA|Miami|Dolphins|#008E97|#FC4C02
    MIN|Minnesota|Vikings|#4F2683|#FFC62F
    NE|New England|Patriots|#002244|#C60C30
    NO|New Orleans|Saints|#D3BC8D|#101820
    NYG|New York|Giants|#0B2265|#A71930
    NYJ|New York|Jets|#125740|#FFFFFF
    PHI|Philadelphia|Eagles|#004C54|#A5ACAF
    PIT|Pittsburgh|Steelers|#101820|#FFB612
    SEA|Seattle|Seahawks|#002244|#69BE28
    SF|San Francisco|49ers|#AA0000|#B3995D
    TB|Tampa Bay|Buccaneers|#D50A0A|#34302B
    TEN|Tennessee|Titans|#0C2340|#4B92DB
    WAS|Washington|Commanders|#5A1414|#FFB612`,
  MLB: `
    ARI|Arizona|Diamondbacks|#A71930|#E3D4AD
    ATL|Atlanta|Braves|#CE1141|#13274F
    BAL|Baltimore|Orioles|#DF4601|#000000
    BOS|Boston|Red Sox|#BD3039|#0C2340
    CHC|Chicago|Cubs|#0E3386|#CC3433
    CIN|Cincinnati|Reds|#C6011F|#000000
    CLE|Cleveland|Guardians|#00385D|#E50022
    COL|Colorado|Rockies|#333366|#C4CED4
    CWS|Chicago|White Sox|#27251F|#C4CED4
    DET|Detroit|Tigers|#0C2340|#FA4616
    HOU|Houston|Astros|#002D62|#EB6E1F
    KC|Kansas City|Royals|#004687|#BD9B60
    LAA|Los Angeles|Angels|#BA0021|#003263
    LAD|Los Angeles|Dodgers|#005A9C|#EF3E42
    MIA|Miami|Marlins|#00A3E0|#EF3340
    MIL|Milwaukee|Brewers|#12284B|#FFC52F
    MIN|Minnesota|Twins|#002B5C|#D31145
    NYM|New York|Mets|#002D72|#FF5910
    NYY|New York|Yankees|#0C2340|#C4CED3
    PHI|Philadelphia|Phillies|#E81828|#002D72
    PIT|Pittsburgh|Pirates|#27251F|#FDB827
    SD|San Diego|Padres|#2F241D|#FFC425
    SEA|Seattle|Mariners|#0C2C56|#005C5C
    SF|San Francisco|Giants|#FD5A1E|#27251F
    STL|St. Louis|Cardinals|#C41E3A|#0C2340
    TB|Tampa Bay|Rays|#092C5C|#8FBCE6
    TEX|Texas|Rangers|#003278|#C0111F
    TOR|Toronto|Blue Jays|#134A8E|#E8291C
    WSH|Washington|Nationals|#AB0003|#14225A
    ATH|Sacramento|Athletics|#003831|#EFB21E`,
  NHL: `
    ANA|Anaheim|Ducks|#F47A38|#B9975B
    BOS|Boston|Bruins|#FFB81C|#000000
    BUF|Buffalo|Sabres|#002654|#FCB514
    CAR|Carolina|Hurricanes|#CC0000|#000000
    CBJ|Columbus|Blue Jackets|#002654|#CE1126
    CGY|Calgary|Flames|#C8102E|#F1BE48
    CHI|Chicago|Blackhawks|#CF0A2C|#000000
    COL|Colorado|Avalanche|#6F263D|#236192
    DAL|Dallas|Stars|#006847|#8F8F8C
    DET|Detroit|Red Wings|#CE1126|#FFFFFF
    EDM|Edmonton|Oilers|#041E42|#FF4C00
    FLA|Florida|Panthers|#041E42|#C8102E
    LAK|Los Angeles|Kings|#111111|#A2AAAD
    MIN|Minnesota|Wild|#154734|#A6192E
    MTL|Montreal|Canadiens|#AF1E2D|#192168
    NJD|New Jersey|Devils|#CE1126|#000000
    NSH|Nashville|Predators|#FFB81C|#041E42
    NYI|New York|Islanders|#00539B|#F47D30
    NYR|New York|Rangers|#0038A8|#CE1126
    OTT|Ottawa|Senators|#C52032|#C2912C
    PHI|Philadelphia|Flyers|#F74902|#000000
    PIT|Pittsburgh|Penguins|#000000|#FCB514
    SEA|Seattle|Kraken|#001628|#99D9D9
    SJS|San Jose|Sharks|#006D75|#EA7200
    STL|St. Louis|Blues|#002F87|#FCB514
    TBL|Tampa Bay|Lightning|#002868|#FFFFFF
    TOR|Toronto|Maple Leafs|#00205B|#FFFFFF
    UTA|Utah|Mammoth|#71AFE5|#090909
    VAN|Vancouver|Canucks|#00205B|#00843D
    VGK|Vegas|Golden Knights|#B4975A|#333F42
    WPG|Winnipeg|Jets|#041E42|#004C97
    WSH|Washington|Capitals|#C8102E|#041E42`,
};

/**
 * Derived from the tables' keys. A new table widens this type, and `teams` then fails type
 * checking until it has an entry for that league.
 */
export type LeagueName = keyof typeof tables;

/** Ids are consecutive within a league, from `firstId` on. */
const readTable = (table: string, firstId: number): Team[] =>
  table
    .trim()
    .split("\n")
    .map((line, index) => {
      // The inner trim removes the indentation of the table, which would otherwise end up in the
      // short code. A missing field becomes an empty string, so a short line gives an incomplete
      // team instead of an error. A blank line within a table would likewise become a nameless
      // team and use up an id.
      const [shortCode = "", place = "", alias = "", primaryColor = "", secondaryColor = ""] = line.trim().split("|");
      // The third NFL line, BAL, has index 2 and gets the id 101 + 2 = "103". A line inserted or
      // moved within a table therefore changes the ids of the teams after it, while one added at
      // the end leaves the others as they are.
      return { id: String(firstId + index), name: `${place} ${alias}`, alias, shortCode, primaryColor, secondaryColor };
    });

/**
 * The first ids are 100 apart, so a league can hold up to 100 teams before its ids run into those
 * of the next. The longest tables have 32 lines: the NFL takes 101 to 132 and the NHL 301 to 332.
 */
export const teams: Record<LeagueName, Team[]> = {
  NBA: readTable(tables.NBA, 1),
  NFL: readTable(tables.NFL, 101),
  MLB: readTable(tables.MLB, 201),
  NHL: readTable(tables.NHL, 301),
};
