using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Joins Arabic letters: replaces each letter by the form that it has at the beginning, in the middle or at the end of a word.</summary>
internal static class ArabicLetters
{
    // "Lam" and one of these letters behind it are written as a single sign.
    private const string LettersCombinedWithLam = "آأإا";
    private const char Lam = 'ل', FirstLamCombination = '\uFEF5';

    // Connects letters with a longer line, and looks the same everywhere.
    private const char Tatweel = '\u0640';

    // Letters whose forms follow one another in Unicode, and how many forms each letter has. Letters with two forms only join with the previous letter.
    private static readonly (char FirstForm, string Letters, string FormCounts)[] letterRanges =
    [
        ('\uFE80', "ءآأؤإئابةتثجحخدذرزسشصضطظعغفقكلمنهوىي", "122224242444442222444444444444444224"),
        ('\uFB56', "پ", "4"), ('\uFB66', "ٹ", "4"), ('\uFB7A', "چ", "4"), ('\uFB88', "ڈژڑکگ", "22244"), ('\uFB9E', "ں", "2"), ('\uFBA6', "ہھے", "442"),
        ('\uFBFC', "ی", "4"), (Tatweel, "\u0640", "4"),
    ];
    private static readonly Dictionary<char, (char FirstForm, int FormCount)> formsByLetter = CreateForms();

    internal static string Join(string text)
    {
        if (!ContainsArabicLetter(text)) return text;

        var result = new StringBuilder(text.Length);
        bool joinsPrevious = false;
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            if (IsAccent(letter))
            {
                result.Append(letter);
                continue;
            }
            int nextIndex = i + 1;
            while (nextIndex < text.Length && IsAccent(text[nextIndex])) nextIndex++;
            char next = nextIndex < text.Length ? text[nextIndex] : ' ';
            if (letter == Lam && nextIndex == i + 1 && LettersCombinedWithLam.IndexOf(next, StringComparison.Ordinal) is >= 0 and int combination)
            {
                result.Append((char)(FirstLamCombination + 2 * combination + (joinsPrevious ? 1 : 0)));
                joinsPrevious = false;
                i++;
                continue;
            }
            (char firstForm, int formCount) = formsByLetter.GetValueOrDefault(letter);
            bool joinsNext = formCount == 4 && formsByLetter.GetValueOrDefault(next).FormCount > 1;
            // The forms are in this order: alone, at the end, at the beginning, in the middle.
            int formIndex = (joinsPrevious && formCount > 1 ? 1 : 0) + (joinsNext ? 2 : 0);
            result.Append(formCount == 0 || letter == Tatweel ? letter : (char)(firstForm + formIndex));
            joinsPrevious = joinsNext;
        }
        return result.ToString();
    }

    // A loop, because the methods for spans allocate memory until the runtime has optimised them, and this runs for each text that changes.
    private static bool ContainsArabicLetter(string text)
    {
        foreach (char letter in text)
            if (letter is >= '\u0620' and <= '\u06FF') return true;
        return false;
    }

    private static bool IsAccent(char letter) => char.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark;

    private static Dictionary<char, (char FirstForm, int FormCount)> CreateForms()
    {
        Dictionary<char, (char FirstForm, int FormCount)> forms = [];
        foreach ((char firstForm, string letters, string formCounts) in letterRanges)
        {
            int form = firstForm;
            for (int i = 0; i < letters.Length; i++)
            {
                int formCount = formCounts[i] - '0';
                forms.Add(letters[i], ((char)form, formCount));
                form += formCount;
            }
        }
        return forms;
    }
}
