/*
 * Parses one table of code pairs into country definitions when the class is first used, and
 * indexes them by both kinds of code. The static fields build on each other and are initialized
 * from top to bottom, so the list must stay above the dictionaries, and the main dictionary above
 * fallbackCountry. Lookups by two letters go through the three-letter code, and a miss ends in
 * Fallback, which gives fallbackCountry or null as the caller asked.
 */
namespace GameCoreEngine;

/// <summary>The countries of players, clubs and riders, in the order in which they are offered.</summary>
public class Countries
{
    public const string FALLBACK_COUNTRY = "---";

    /// <summary>Three letters and two of each, in the order of their English names.</summary>
    const string table = """
        AFG/AF ALA/AX ALB/AL DZA/DZ ASM/AS AND/AD AGO/AO AIA/AI ATG/AG ARG/AR ARM/AM ABW/AW AUS/AU AUT/AT AZE/AZ BHS/BS
        BHR/BH BGD/BD BRB/BB BLR/BY BEL/BE BLZ/BZ BEN/BJ BMU/BM BTN/BT BOL/BO BIH/BA BWA/BW BRA/BR VGB/VG BRN/BN BGR/BG
        BFA/BF MMR/MM BDI/BI KHM/KH CMR/CM CAN/CA CPV/CV BES/BQ CYM/KY CAF/CF TCD/TD TWN/TW CHL/CL CHN/CN CXR/CX CCK/CC
        COL/CO COM/KM COK/CK CRI/CR HRV/HR CUB/CU CUW/CW CYP/CY CZE/CZ COD/CD DNK/DK DJI/DJ DMA/DM DOM/DO TLS/TL ECU/EC
        EGY/EG SLV/SV GNQ/GQ ERI/ER EST/EE ETH/ET FLK/FK FRO/FO FSM/FM FJI/FJ FIN/FI FRA/FR GUF/GF PYF/PF GAB/GA GMB/GM
        GEO/GE DEU/DE GHA/GH GIB/GI GRC/GR GRL/GL GRD/GD GLP/GP GUM/GU GTM/GT GGY/GG GIN/GN GNB/GW GUY/GY HTI/HT HND/HN
        HKG/HK HUN/HU ISL/IS IND/IN IDN/ID IRQ/IQ IRN/IR IRL/IE IMN/IM ISR/IL ITA/IT CIV/CI JAM/JM JPN/JP JEY/JE JOR/JO
        KAZ/KZ KEN/KE KIR/KI XKX/XK KWT/KW KGZ/KG LAO/LA LVA/LV LBN/LB LSO/LS LBR/LR LBY/LY LIE/LI LTU/LT LUX/LU MAC/MO
        MDG/MG MWI/MW MYS/MY MDV/MV MLI/ML MLT/MT MHL/MH MTQ/MQ MUS/MU MRT/MR MYT/YT MEX/MX MDA/MD MCO/MC MNG/MN MNE/ME
        MSR/MS MAR/MA MOZ/MZ NAM/NA NRU/NR NPL/NP NLD/NL ANT/AN NIC/NI NER/NE NGA/NG NIU/NU PRK/KP MKD/MK MNP/MP NOR/NO
        NCL/NC NZL/NZ OMN/OM PAK/PK PLW/PW PSE/PS PAN/PA PNG/PG PRY/PY PER/PE PHL/PH PCN/PN POL/PL PRT/PT PRI/PR QAT/QA
        COG/CG REU/RE ROU/RO RUS/RU RWA/RW BLM/BL SHN/SH KNA/KN LCA/LC MAF/MF SPM/PM VCT/VC WSM/WS SMR/SM STP/ST SAU/SA
        SEN/SN SRB/RS SYC/SC SLE/SL SGP/SG SXM/SX SVK/SK SVN/SI SLB/SB SOM/SO ZAF/ZA KOR/KR SSD/SS ESP/ES LKA/LK SDN/SD
        SUR/SR SWZ/SZ SWE/SE CHE/CH SYR/SY TJK/TJ TZA/TZ THA/TH TGO/TG TON/TO TTO/TT TUN/TN TUR/TR TKM/TM TCA/TC TUV/TV
        UGA/UG UKR/UA ARE/AE GBR/GB USA/US VIR/VI URY/UY UZB/UZ VUT/VU VAT/VA VEN/VE VNM/VN WLF/WF ESH/EH YEM/YE ZMB/ZM
        ZWE/ZW ---/--
        """;

    /// <summary>
    /// Splits at blanks and line ends, and drops the empty pieces between them. Each entry needs
    /// three characters, a separator and the rest: "AFG/AF" is cut into "AFG" and "AF".
    /// </summary>
    static readonly List<CountryDef> _countryDefs =
        [.. table.Split((char[])[' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(codes => Make(codes[..3], codes[4..]))];

    /// <summary>
    /// ToDictionary throws on a repeated key, so a code entered twice in the table makes the first
    /// use of the class fail. The two-letter codes below must be unique for the same reason.
    /// </summary>
    public static readonly Dictionary<string, CountryDef> countryDefsDictionary = _countryDefs.ToDictionary(country => country.iso3Code);
    static readonly Dictionary<string, string> iso3ToIso2 = _countryDefs.ToDictionary(it => it.iso3Code, it => it.iso2Code);
    static readonly Dictionary<string, string> iso2ToIso3 = _countryDefs.ToDictionary(it => it.iso2Code, it => it.iso3Code);

    /// <summary>
    /// Hands out the shared list itself, so sorting or changing it would change it for everyone;
    /// countryDefsByName builds a new list instead.
    /// </summary>
    public static List<CountryDef> countryDefs => _countryDefs;
    /// <summary>As the player looks for them in a list, in his language; what is no country comes last.</summary>
    public static List<CountryDef> countryDefsByName =>
        [.. _countryDefs.OrderBy(country => country.iso3Code == FALLBACK_COUNTRY)
            .ThenBy(country => country.name, StringComparer.CurrentCultureIgnoreCase)];
    /// <summary>
    /// Replacing it changes what failed lookups return, but not IsValidCountry, which compares with
    /// the constant code.
    /// </summary>
    public static CountryDef fallbackCountry { get; set; } = countryDefsDictionary[FALLBACK_COUNTRY];

    public static bool IsValidCountry(CountryDef? countryDef) => countryDef != null && countryDef.iso3Code != FALLBACK_COUNTRY;

    /// <summary>
    /// The length alone chooses the lookup: "DE" and "DEU" lead to the same country, null and empty
    /// text count as unknown, and a length such as 1 or 4 throws whatever the flag says. Codes
    /// match by exact case, so "de" is unknown.
    /// </summary>
    public static CountryDef? GetCountryDefByIsoCode(string? isoCode, bool returnFallbackIfUnknown) => isoCode?.Length switch
    {
        null or 0 => Fallback(returnFallbackIfUnknown),
        2 => GetCountryDefByIso2(isoCode, returnFallbackIfUnknown),
        3 => GetCountryDefByIso3(isoCode, returnFallbackIfUnknown),
        _ => throw new ArgumentOutOfRangeException(
            nameof(isoCode), $"Supported country iso codes must have length of 2 or 3, but the code was '{isoCode}'"),
    };

    public static CountryDef? GetCountryDefByIso3(string? iso3Code, bool returnFallbackIfUnknown) =>
        countryDefsDictionary.GetValueOrDefault(iso3Code ?? "") ?? Fallback(returnFallbackIfUnknown);

    public static CountryDef? GetCountryDefByIso2(string? iso2Code, bool returnFallbackIfUnknown) =>
        GetCountryDefByIso3(Iso2ToIso3(iso2Code ?? ""), returnFallbackIfUnknown);

    /// <summary>Empty for an unknown code.</summary>
    public static string Iso3ToIso2(string iso3Code) => iso3ToIso2.GetValueOrDefault(iso3Code, "");

    public static string Iso2ToIso3(string iso2Code) => iso2ToIso3.GetValueOrDefault(iso2Code, "");

    static CountryDef Make(string iso3Code, string iso2Code) =>
        new(iso3Code, iso2Code, iso3Code == FALLBACK_COUNTRY ? "country_other" : $"country_{iso3Code.ToLowerInvariant()}");

    static CountryDef? Fallback(bool wanted) => wanted ? fallbackCountry : null;
}
