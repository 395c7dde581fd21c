// The music that is heard for hours. All pieces grow out of the same four notes: a leap up, and two steps
// more.
#include "tools/make_sounds/score.h"
#include "tools/make_sounds/sounds.h"

// Before the game: a waltz, with the curtain still down.
Track MakeTitleMusic() {
    const char* theme =
        "d5:2 e5 | f#5:3 | b5:2 a5 | e5:3 | d5:2 e5 | f#5:2 a5 | g5 f#5 e5 | e5:2 a4 |"
        "d5:2 e5 | f#5:2 a5 | b5:2 c#6 | d6:3 | a5:2 f#5 | g5 f#5 e5 | d5:3 | -:2 a4";
    const char* chords = "D D/F# G A Bm F#m G A7 D D7/F# G Gm6 D/A A7 D D";
    Score score(144, 3);

    score.Section("D D/F# G A7");
    score.Figure(harp, "123456", 0.5f, 0.09f, 57);
    score.Play(celesta, "-:3 | a5 f#5 d6 | b5 g5 d6 | c#6:2 -", 0.09f);
    score.Hold(strings, 0.05f, 57);

    score.Section(chords);
    score.Play(horn, theme, 0.25f, -12);
    score.Play(flute, theme, 0.12f);
    score.Figure(harp, "134543", 0.5f, 0.08f, 55);
    score.Figure(basses, "R..", 1, 0.25f, 36);
    score.Figure(pizzicato, ".xx", 1, 0.09f, 57);
    score.Hold(strings, 0.05f, 55);

    score.Section("Bb Bb F/A F Gm Gm A A Bm F#m G D/F# Em7 A7 D A7");
    score.Play(oboe,
               "f5:2 d5 | bb5:3 | a5:2 f5 | c6:3 | bb5 a5 g5 | d5:2 g5 | a5:3 | a5 b5 c#6 |"
               "d6:2 c#6 | a5:2 f#5 | b5:2 a5 | f#5:3 | g5:2 b5 | a5 g5 e5 | d5:3 | -:2 a4",
               0.23f);
    score.Play(celesta,
               "-:3 | - d6 f6 | -:3 | - f6 a6 | -:3 | - bb5 d6 | -:3 | - c#6 e6 |"
               "-:3 | - c#6 f#6 | -:3 | - a5 d6 | -:3 | - c#6 e6 | f#6 d6 a5 | g5 c#6 e6",
               0.08f);
    score.Figure(lute, "1.2345", 0.5f, 0.1f, 52);
    score.Figure(basses, "R..", 1, 0.22f, 36);
    score.Hold(strings, 0.05f, 57);

    score.Section(chords);
    score.Play(strings, theme, 0.21f);
    score.Play(trumpet, theme, 0.17f, -12);
    score.Play(horn,
               "f#4:3 | a4:3 | g4:3 | a4:2 c#5 | b4:3 | c#5:3 | d5:3 | c#5:3 |"
               "a4:3 | c5:3 | d5:2 g4 | e5:2 d5 | d5:3 | c#5:3 | f#4 a4 d5 | f#5:3",
               0.17f);
    score.Hold(choir, 0.06f, 57);
    score.Figure(harp, "134565", 0.5f, 0.07f, 55);
    score.Figure(basses, "R..", 1, 0.28f, 36);
    score.Figure(timpani, "R.....R...FF", 0.5f, 0.12f, 38);
    score.Drums("t..", 1, 0.78f);

    score.Section("D D");
    score.Play(harp, "d3+a3+d4 f#4 a4 | d5 -:2", 0.11f);
    return score.Finish(-17, 0.34f);
}

// The castle, where the player comes home: nothing in it is in a hurry.
Track MakeHomeMusic() {
    const char* theme =
        "c5 f5:1.5 g5:.5 a5 | a5 g5:.5 f5:.5 d5:2 | d5 f5 bb5 a5 | g5:3 - |"
        "c5 f5:1.5 g5:.5 a5 | bb5 a5:.5 g5:.5 f5:2 | g5:1.5 f5:.5 e5 g5:.5 e5:.5 | f5:3 -";
    const char* chords = "F Dm7 Bb C F/A Bb Gm7:2 C7:2 F";
    Score score(88, 4);

    score.Section(chords);
    score.Play(flute, theme, 0.21f);
    score.Figure(harp, "13454354", 0.5f, 0.1f, 53);
    score.Figure(basses, "R.......", 0.5f, 0.19f, 36);
    score.Hold(strings, 0.04f, 57);

    score.Section(chords);
    score.Play(clarinet, theme, 0.23f, -12);
    score.Play(celesta,
               "-:4 | -:2 a5:.5 f5:.5 d5 | -:4 | - e6:.5 c6:.5 g5 c6 |"
               "-:4 | -:2 d6:.5 bb5:.5 f5 | -:4 | - a5:.5 c6:.5 f6:2",
               0.09f);
    score.Figure(lute, "1.342.34", 0.5f, 0.12f, 55);
    score.Figure(pizzicato, "R...F.R.", 0.5f, 0.21f, 41);
    score.Hold(strings, 0.04f, 60);

    score.Section("Dm A/C# F/C G/B Bb F/A Gm7 C7");
    score.Play(oboe,
               "f5:2 e5 d5 | e5:2 c#5 a4 | f5:1.5 g5:.5 a5:2 | g5 a5:.5 b5:.5 d6:2 |"
               "d6 c6:.5 bb5:.5 f5:2 | a5:1.5 bb5:.5 c6:2 | bb5 a5:.5 g5:.5 d5 f5 | e5:2 g5 -",
               0.23f);
    score.Play(horn, "a4:4 | a4:4 | a4:4 | b4:4 | bb4:4 | c5:4 | bb4:2 g4:2 | g4:2 bb4:2", 0.14f);
    score.Figure(harp, "12345432", 0.5f, 0.09f, 50);
    score.Figure(basses, "R...R...", 0.5f, 0.21f, 36);
    score.Hold(strings, 0.05f, 57);

    score.Section(chords);
    score.Play(strings, theme, 0.23f);
    score.Play(bassoon, theme, 0.12f, -12);
    score.Play(flute,
               "a5:2 c6:2 | d6:2 c6 a5 | bb5:2 d6:2 | c6:3 bb5 |"
               "a5:2 c6:2 | d6:2 bb5:2 | bb5:2 g5 bb5 | a5:3 -",
               0.13f);
    score.Figure(harp, "13565346", 0.5f, 0.09f, 53);
    score.Figure(pizzicato, "R...F.R.", 0.5f, 0.21f, 41);
    score.Figure(basses, "R.......", 0.5f, 0.18f, 36);

    score.Section("Bb Bbm6 F F");
    score.Play(celesta, "d6 bb5 f5 d5 | db6:1.5 bb5:.5 g5:2 | c6:1.5 a5:.5 f5:2 | -:4", 0.14f);
    score.Figure(harp, "12345...", 0.5f, 0.12f, 53);
    score.Hold(strings, 0.05f, 57);

    score.Section("F");
    score.Play(harp, "f3+c4 f4 - -", 0.12f);
    return score.Finish(-19, 0.36f);
}

// Battles in the open: the monsters come marching, and they have practised.
Track MakeRoadMusic() {
    const char* theme =
        "g4:.5' c5:.5' c5:.5' d5:.5' e5 c5 | e5:.5' g5:.5' g5:.5' f5:.5' e5 c5 |"
        "f5:.5' a5:.5' a5:.5' g5:.5' f5 d5 | b4:.5 d5:.5 f5:.5 d5:.5 g5 - |"
        "g4:.5' c5:.5' c5:.5' d5:.5' e5 g5 | a5:.5 g5:.5 e5:.5 c#5:.5 a4 c#5 |"
        "d5:.5' f#5:.5' a5 g5:.5 f5:.5 d5:.5 b4:.5 | c5 e5:.5' d5:.5' c5 -";
    const char* chords = "C C/E F G7 C A7 D7:2 G7:2 C";
    const char* song =
        "a4:2 b4 c5 | b4:1.5 g4:.5 e4:2 | a4 c5 f5:1.5 e5:.5 | e5:2 c5:2 |"
        "d5:1.5 e5:.5 f5 a5 | ab5:1.5 g5:.5 f5 d5 | e5:2 g5 e5 | d5:2 g4 -";
    const char* songChords = "Am Em F C Dm Fm6 C/G G7";
    Score score(126, 4);
    const auto march = [&](float loudness) {
        score.Figure(bassoon, "R.F.", 0.5f, 1.2f * loudness, 36);
        score.Figure(pizzicato, ".x.x", 0.5f, 0.6f * loudness, 55);
        score.Drums("D.r.s.rrD.r.s.r.", 0.5f, 2 * loudness);
    };

    score.Section(chords);
    score.Play(clarinet, theme, 0.26f);
    march(0.2f);

    score.Section(songChords);
    score.Play(horn, song, 0.26f);
    score.Figure(pizzicato, "12321232", 0.5f, 0.12f, 57);
    score.Figure(basses, "R.R.", 1, 0.25f, 36);
    score.Hold(strings, 0.05f, 57);
    score.Drums("D.x.r.x.", 0.5f, 0.39f);

    score.Section(chords);
    score.Play(flute, theme, 0.17f, 12);
    score.Play(oboe, theme, 0.21f);
    score.Play(trumpet,
               "-:4 | -:4 | -:4 | -:2 d5:.5' d5:.5' g5 | -:4 | -:4 | -:4 | g4:.5' g4:.5' e5:.5' g5:.5' c5 -",
               0.21f);
    march(0.24f);
    score.Drums("....t...", 0.5f, 0.68f);

    score.Section("Am Am F E7 Am Dm D7 G7");
    score.Play(strings,
               "a4 e5 e5:.5 f5:.5 e5 | c5:1.5 d5:.5 e5:2 | f5 e5:.5 d5:.5 c5 a4 | b4 g#4 e4:2 |"
               "a4 e5 a5:1.5 g5:.5 | f5 e5:.5 d5:.5 f5:2 | f#5 a5 d6 c6 | b5 g5 f5 d5",
               0.25f);
    score.Figure(marimba, "13231323", 0.5f, 0.13f, 57);
    score.Figure(basses, "R.RR", 0.5f, 0.26f, 33);
    score.Figure(timpani, "R.......R...R.F.", 0.5f, 0.14f, 40);
    score.Drums("D..rs..rD.rrs.rr", 0.5f, 0.5f);

    score.Section(songChords);
    score.Play(trumpet, song, 0.23f);
    score.Play(strings, song, 0.18f, 12);
    score.Figure(lute, "12324232", 0.5f, 0.11f, 52);
    score.Figure(horn, "x...x...", 0.5f, 0.09f, 52);
    march(0.22f);

    score.Section("C");
    score.Play(pizzicato, "c3+c4+e4+g4+c5 - - -", 0.15f);
    score.Drums("D.......", 0.5f, 0.39f);
    return score.Finish(-18, 0.24f);
}

// Battles among trees and on ice: somebody tiptoes there, and so does somebody else.
Track MakeWoodMusic() {
    const char* theme =
        "d5:2 e5 f5:2 d5 | a5:2 g#5 a5:3 | bb5:2 a5 g5:2 d5 | c#5:2 e5 a4:3 |"
        "d5:2 e5 f5:2 d5 | bb5:2 a5 f5:2 d5 | e5 f5 e5 c#5:2 e5 | d5:3 -:3";
    const char* chords = "Dm Dm Gm A7 Dm Bb A7 Dm";
    const char* song =
        "a4:2 bb4 c5:3 | g4:2 a4 bb4:3 | bb4:2 c5 d5:3 | f#5:2 e5 d5:3 |"
        "f5:2 e5 d5:2 bb4 | c5:3 f5:3 | e5:2 d5 bb4:2 g4 | a4:3 c#5:3";
    const char* songChords = "F C7 Gm D Bb F/A Gm6 A7";
    Score score(312, 6);

    score.Section(chords);
    score.Play(celesta, theme, 0.14f);
    score.Figure(pizzicato, "R..1.2", 1, 0.19f, 43);
    score.Drums("x..x.x", 1, 0.85f);

    score.Section(songChords);
    score.Play(clarinet, song, 0.24f);
    score.Play(bassoon, song, 0.14f, -12);
    score.Figure(pizzicato, "R.23.2", 1, 0.16f, 45);
    score.Hold(strings, 0.04f, 57);
    score.Drums("D..w.w", 1, 0.39f);

    score.Section(chords);
    score.Play(pizzicato, theme, 0.22f);
    score.Play(flute, theme, 0.15f, 12);
    score.Figure(bassoon, "R..F..", 1, 0.31f, 38);
    score.Figure(harp, "123456", 1, 0.06f, 50);
    score.Drums("D.xw.xD.xwww", 1, 0.4f);

    score.Section("Dm C Bb A Dm C Bb A7");
    score.Play(strings,
               "d5:3 f5:3 | e5:3 g5:3 | f5:2 d5 bb4:3 | c#5:3 e5:3 |"
               "d5:3 a5:3 | g5:3 c6:3 | bb5:2 a5 g5:2 f5 | e5:3 c#5:3",
               0.25f);
    score.Play(horn, "a4:6 | g4:6 | f4:6 | e4:6 | f4:6 | e4:6 | d4:6 | e4:3 g4:3", 0.16f);
    score.Figure(lute, "132435", 1, 0.1f, 50);
    score.Figure(basses, "R..R.R", 1, 0.28f, 38);
    score.Drums("D..s.rD.rs.r", 1, 0.41f);

    score.Section(songChords);
    score.Play(oboe, song, 0.26f, 12);
    score.Play(horn, song, 0.18f);
    score.Figure(harp, "135642", 1, 0.07f, 50);
    score.Figure(basses, "R..F..", 1, 0.33f, 36);
    score.Hold(choir, 0.05f, 57);
    score.Drums("D..r.x", 1, 0.37f);

    score.Section("Dm Gm Dm A7");
    score.Play(marimba, "d5 a4 f4 d4:3 | bb4 g4 d4 bb4:3 | a4 f4 d4 a4:3 | c#5:2 e5 g5:3", 0.2f);
    score.Figure(pizzicato, "R..1.2", 1, 0.18f, 43);
    score.Drums("D..w.w", 1, 0.43f);

    score.Section("Dm");
    score.Play(pizzicato, "d3+d4+f4+a4 -:5", 0.12f);
    return score.Finish(-18, 0.3f);
}

// Battles for a throne: bosses have their own choir.
Track MakeGateMusic() {
    const char* theme =
        "c5:1.5 d5:.5 eb5:2 | g5:2 f5 eb5 | eb5:1.5 f5:.5 c5:2 | d5:3 bb4 |"
        "c5:1.5 d5:.5 eb5 g5 | bb5:2 g5:2 | ab5:1.5 g5:.5 f5 c5 | g5:2 b4:2";
    const char* chords = "Cm Cm Ab Bb Cm Eb Fm G";
    const char* song =
        "c5:2 eb5:2 | d5:2 f5:2 | d5:2 bb4:2 | c5:3 eb5 | f5:2 ab5:2 | f5:2 db5:2 | d5:3 g5 | b4:2 d5:2";
    const char* songChords = "Ab Bb Gm Cm Fm Db G G7";
    Score score(144, 4);
    const auto drive = [&](float loudness) {
        score.Figure(basses, "R.RR.RR.", 0.5f, 1.3f * loudness, 36);
        score.Figure(pizzicato, "13213213", 0.5f, 0.6f * loudness, 55);
        score.Figure(timpani, "R......RR..R..FF", 0.5f, 0.7f * loudness, 38);
        score.Drums("D..Ds..rD.rDs.rr", 0.5f, 2 * loudness);
    };

    score.Section(chords);
    score.Play(horn, theme, 0.27f, -12);
    score.Play(bassoon, theme, 0.15f, -12);
    drive(0.2f);

    score.Section(songChords);
    score.Play(choir, song, 0.24f);
    score.Hold(choir, 0.06f, 55);
    score.Play(chime, "c5:4 | -:4 | d5:4 | -:4 | f5:4 | -:4 | g5:4 | -:4", 0.1f);
    score.Figure(basses, "R.RR.RR.", 0.5f, 0.29f, 36);
    score.Figure(marimba, "12321232", 0.5f, 0.12f, 60);
    score.Drums("D..Dr..rD..Dr.rr", 0.5f, 0.44f);

    score.Section(chords);
    score.Play(trumpet, theme, 0.24f);
    score.Play(strings, theme, 0.19f, 12);
    score.Play(horn, "eb4:4 | eb4:2 g4:2 | ab4:4 | f4:4 | eb4:4 | g4:4 | ab4:2 f4:2 | d4:4", 0.15f);
    drive(0.22f);
    score.Drums("c...............................", 1, 0.44f);

    score.Section("Cm Cm Fm G Cm Cm D7 G7");
    score.Play(marimba,
               "c5:.5 eb5:.5 g5:.5 eb5:.5 c5 g4 | c5:.5 eb5:.5 g5:.5 f#5:.5 g5:2 |"
               "f5:.5 ab5:.5 c6:.5 ab5:.5 f5 c5 | b4:.5 d5:.5 g5:.5 d5:.5 b4 g4 |"
               "c5:.5 eb5:.5 g5:.5 eb5:.5 c5 g4 | eb5:.5 g5:.5 c6:.5 b5:.5 c6:2 |"
               "f#5:.5 a5:.5 c6:.5 a5:.5 f#5 d5 | g5 f5 d5 b4",
               0.21f);
    score.Figure(bassoon, "R.F.", 0.5f, 0.26f, 36);
    score.Figure(pizzicato, ".x.x", 0.5f, 0.1f, 55);
    score.Drums("D.w.D.ww", 0.5f, 0.45f);

    score.Section(songChords);
    score.Play(strings, song, 0.22f, 12);
    score.Play(trumpet, song, 0.19f);
    score.Hold(choir, 0.07f, 55);
    drive(0.22f);

    score.Section("Cm");
    score.Play(horn, "c3+g3+c4' - - -", 0.23f);
    score.Play(timpani, "c3 - - -", 0.19f);
    return score.Finish(-18, 0.28f);
}
