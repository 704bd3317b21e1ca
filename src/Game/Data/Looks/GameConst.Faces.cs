/*
 * Lists the ids of face parts, tattoos and hair, for leafing through and for faces made by chance.
 * Numbers expands the texts once, when GameConst is initialised, and keeps their order, so moving
 * a word moves it for the player. A malformed word throws there and makes the whole class
 * unusable, the wardrobe and dressing lists included. The two hair tables belong together by
 * index: group 0 of one goes with group 0 of the other.
 */
using static Brambletown.Game.WordLists;

namespace Brambletown.Game;

// The faces, tattoos and hair that people can have, in the order in which a player leafs through them. 0 is none.
public static partial class GameConst
{
    /// <summary>
    /// Both ends count, so this gives 61 entries. As it starts at 0 without gaps, index and id are
    /// equal.
    /// </summary>
    public static readonly int[] BROW_IDS = Numbers("0-60");
    public static readonly int[] CHILD_BROW_IDS = Numbers("0-49");
    /// <summary>
    /// There is no 0, so leafing never leads to a face without eyes; index 0 holds id 1.
    /// </summary>
    public static readonly int[] EYE_IDS = Numbers("1-77");
    public static readonly int[] CHILD_EYE_IDS = Numbers("1-64");
    /// <summary>
    /// Noses start at 1 too, so none can't be chosen.
    /// </summary>
    public static readonly int[] NOSE_IDS = Numbers("1-17");
    public static readonly int[] CHILD_NOSE_IDS = Numbers("1-17");
    public static readonly int[] MOUTH_IDS = Numbers("1-50");
    public static readonly int[] CHILD_MOUTH_IDS = Numbers("1-46");
    /// <summary>
    /// 0 is in the list, so a face may go without a feature.
    /// </summary>
    public static readonly int[] FEATURE_IDS = Numbers("0-87");
    public static readonly int[] CHILD_FEATURE_IDS = Numbers("0-79");
    public static readonly int[] TATTOO_IDS = Numbers("0-54");

    // What a face made by chance may get; any brow will do.
    public static readonly int[] EYE_RANDOM_IDS = Numbers("1 3 6 7 9 19 21-23 25 39 46 50-58");
    /// <summary>
    /// Ids here must also be in NOSE_IDS, or chance could give a nose that leafing never reaches.
    /// </summary>
    public static readonly int[] NOSE_RANDOM_IDS = Numbers("1 4-6 11 12 16 17");
    /// <summary>
    /// Holds 25 of the 50 mouths.
    /// </summary>
    public static readonly int[] MOUTH_RANDOM_IDS = Numbers("1 2 4 6 8-15 21-23 28 30 32-39");
    /// <summary>
    /// 0 is one of 20 entries, so an even draw leaves one face in twenty without a feature.
    /// </summary>
    public static readonly int[] FEATURE_RANDOM_IDS = Numbers("0-3 9 10 30 31 33 34 40 44-47 66 69 71 75 76");
    /// <summary>
    /// Children have their own choice: 2 is here but not among the adult ones.
    /// </summary>
    public static readonly int[] CHILD_EYE_RANDOM_IDS = Numbers("1-4 10 22 23 26 40 51-58");
    public static readonly int[] CHILD_NOSE_RANDOM_IDS = Numbers("1 3 7 12 14 16 17");
    public static readonly int[] CHILD_MOUTH_RANDOM_IDS = Numbers("1 2 7 9 11-16 23 31 33-40");
    /// <summary>
    /// 0 is one of only 13 entries, so an even draw gives none more often than for adults.
    /// </summary>
    public static readonly int[] CHILD_FEATURE_RANDOM_IDS = Numbers("0 1 3-7 15 38 49 50 70 77");

    /// <summary>Hair in four groups; a hair machine has one of them.</summary>
    public static readonly int[][] HAIR_IDS =
    [
        Numbers(
            """
            0 1 3 5 6 15 16 32 41 44 45 49 62-65 70 72 74 75 77 78 80 82-84 87 89 98 95 106 115-117 126 130 134
            139 141 143 149 152 154 162 165 166 168 169 179 186 190 193 197 199 203 212 213 236-238 247 248 246
            252-254 266 270 284 286 288 295 296 299 302 306 307 311 315
            """),
        Numbers(
            """
            0 13 17-19 21 22 24 25 27-29 39 40 42 43 46-48 54 57-61 85 86 91 95 103 107 111 113 118 119 128 140
            145 146 150 155-157 159 163 171 173 174 176 181 184 188 189 195 207-211 239 243 245 250 256 264 267
            268 271 273 290 291 293 301 303 305 308 310 312-314
            """),
        Numbers(
            """
            0 2 4 7 9-12 20 23 26 34 37 50-52 55 71 92-94 96 101 102 108 109 112 114 120 124 125 129 133 135 138
            147 148 160 161 170 172 175 177 182 192 198 200-202 205 214 218-224 226 227 240 244 249 255 257 269
            285 287 292 297 294 298 304 318 319
            """),
        Numbers(
            """
            0 8 14 30 31 33 35 36 38 53 56 66-69 73 76 79 81 88 90 96 97 100 105 110 121 123 127 131 132 136 137
            142 144 151 153 158 164 167 178 180 183 185 187 191 194 196 204 206 215-217 225 228-235 241 242 251
            265 272 289 300 309 316 317
            """),
    ];

    /// <summary>Hair of the same four groups that only the character creator offers, right after none.</summary>
    public static readonly int[][] CREATOR_EXTRA_HAIR_IDS =
    [
        [258, 263, 279, 280, 281],
        [260, 261, 262, 282, 283],
        [259, 274, 275, 276],
        [277, 278],
    ];
}
