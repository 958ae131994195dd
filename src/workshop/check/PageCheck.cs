/*
 * Parses each help and privacy page as XML and follows its links to files of the game. Run goes
 * through the languages below AvailableLangue and gives each page to CheckPage, then counts the
 * brackets of the shared style sheet. All faults gather in one proof, which also keeps those of a
 * linked picture from being told twice.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Tesmer;
using TootleTown.Baking;

namespace TootleTown.Workshop.Checks;

/// <summary>Help and privacy are there in every language that can be chosen, and lead nowhere where nothing is.</summary>
internal static partial class PageCheck
{
    private const string Style = "pages/style.css";

    private static readonly string[] _names = ["help", "privacy"];

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        for (LanguageType language = 0; language < (LanguageType)TextManager.AvailableLangue; language++)
            foreach (string name in _names)
                proof.Try(() => CheckPage($"pages/{language}/{name}.html", language, proof));
        proof.Try(() => proof.Holds(Assets.Text(Style) is var style && style.Count('{') == style.Count('}'), $"{Style}: a bracket is missing"));
        return proof.Faults;
    }

    private static void CheckPage(string file, LanguageType language, Proof proof)
    {
        string text = Assets.Text(file);
        // XML needs each tag closed, so "<br>" becomes "<br/>" first; one already closed stays as
        // it is. No line breaks are added or lost, so the line numbers kept here fit the file.
        XElement page = XDocument.Parse(Single().Replace(text, "$1/>"), LoadOptions.SetLineInfo).Root!;
        string spoken = page.Attribute("lang")?.Value ?? "";
        proof.Holds(spoken != "" && spoken.ToLanguageType() == language, $"{file}: its lang says '{spoken}', which the game takes for {spoken.ToLanguageType()}");
        // A colon marks an address with a scheme, such as "mailto:", which leads to no file here.
        foreach (XAttribute link in page.DescendantsAndSelf().Attributes()
            .Where(static attribute => attribute.Name.LocalName is "href" or "src" && !attribute.Value.Contains(':')))
        {
            // The ".." steps from the page to its folder: "../style.css" in a help page becomes
            // "pages/style.css". Slashes are made the same on all systems.
            string goal = System.IO.Path.GetRelativePath(Assets.Root, System.IO.Path.Combine(Assets.PathOf(file), "..", link.Value)).Replace('\\', '/');
            proof.Holds(Assets.Exists(goal), $"{file}:{((IXmlLineInfo)link).LineNumber}: leads to '{link.Value}', where nothing is");
            if (goal.EndsWith(".svg"))
                proof.Try(() => proof.Faults.AddRange(Misspelt.FindIn(Assets.Text(goal), forBrowser: true).Select(fault => $"{goal}:{fault}").Except(proof.Faults)));
        }
    }

    /// <summary>Tags that HTML never closes.</summary>
    [GeneratedRegex("(<(?:meta|link|img|br|hr)\\b[^>]*?)/?>")]
    private static partial Regex Single();
}
