/*
 * Checks the helpers that search, walk, reorder and mirror objects of the stage. Tree builds the
 * hierarchies from short texts, so a test case can show its whole tree in one line. Results are
 * compared as names or full paths, which tells apart objects that share a name.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Framework;

public sealed class ObjectTests : GameTest
{
    /// <summary>Builds a tree from "a(b(c),d)"; a name with "!" is switched off.</summary>
    private static StageObject Tree(string text)
    {
        // Holds each object made, not just the topmost; the first one is the root that is
        // returned.
        var roots = new List<StageObject>();
        StageObject? last = null;
        Transform? parent = null;
        // Brackets become words of their own and commas mere gaps. In "a(b(c),d)" the first "("
        // makes a the parent and the second makes b the parent; ")" goes back up to a, so d
        // becomes a child of a.
        foreach (string word in text.Replace("(", " ( ").Replace(")", " ) ").Replace(",", " ").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "(")
                parent = last!.Transform;
            else if (word == ")")
                parent = parent!.Parent;
            else
            {
                last = new StageObject(word.TrimEnd('!'), parent);
                last.SetActive(!word.EndsWith('!'));
                roots.Add(last);
            }
        }
        return roots[0];
    }

    /// <summary>
    /// Depth counts before order: in the second case x under c lies higher than the x under b,
    /// which a walk in depth would meet first. A switched-off object is not a match itself, but its
    /// children still are. When nothing is found, the full name of null is the text "null".
    /// </summary>
    [Theory]
    [InlineData("r(a(x),b(y(x)))", "x", "r/a/x")]
    [InlineData("r(a(b(x)),c(x))", "x", "r/c/x")]
    [InlineData("r(a!(x),b(c(x)))", "x", "r/a/x")]
    [InlineData("r(x!,b(x))", "x", "r/b/x")]
    [InlineData("r(a,b)", "x", "null")]
    public void FindsTheNearestOfAName(string tree, string name, string found) => Assert.Equal(found, Tree(tree).GetChildBFS(name).GetFullName());

    [Fact]
    public void FollowsPathsAndWalksInOrder()
    {
        StageObject root = Tree("r(a(b!(c)),d)");
        Assert.Equal("c", root.GetChild(["a", "b", "c"])!.Name);
        Assert.Null(root.GetChild(["a", "x", "c"]));
        // An empty path leads to the object itself.
        Assert.Same(root, root.GetChild([]));
        var names = new List<string>();
        // Parents come before their children and a branch is finished before the next begins; the
        // switched-off b and its child are visited too.
        root.TraverseStageObjects(member => names.Add(member.Name));
        Assert.Equal(["r", "a", "b", "c", "d"], names);
    }

    [Theory]
    [InlineData("r(a,b,c)", "a", "c", 1, "b c a")]
    [InlineData("r(a,b,c)", "c", "a", 1, "a c b")]
    [InlineData("r(a,b,c)", "c", "a", 0, "c a b")]
    public void TakesItsPlaceBehindASibling(string tree, string moved, string sibling, int delta, string order)
    {
        Transform root = Tree(tree).Transform;
        // The delta is counted from the sibling's place: with 1, c lands right behind a, with 0 it
        // takes a's place and pushes a back.
        root.GetChild(moved)!.SetSibling(root.GetChild(sibling)!, delta);
        Assert.Equal(order, string.Join(' ', root.Children.Select(child => child.Object.Name)));
    }

    [Fact]
    public void MirrorsOnce()
    {
        Transform transform = new StageObject("a").Transform;
        transform.SetFlipX(true);
        // Asking twice must not turn the object back: the scale has to stay at -1.
        transform.SetFlipX(true);
        Assert.Equal(-1, transform.LocalScale.X);
        transform.SetFlipX(false);
        Assert.Equal(1, transform.LocalScale.X);
    }

    [Fact]
    public void AnObjectCanTellWhenItIsSwitched()
    {
        Stage.Log.Strict = false;
        var heard = new List<string>();
        Stage.Log.Written += heard.Add;
        StageObject lamp = new("lamp");
        lamp.Add<LogEverything>();
        lamp.SetActive(false);
        // Each line is cut off before "lamp", so whatever the log writes in front of the name does
        // not matter.
        Assert.Equal(["lamp OnEnable", "lamp OnDisable"], heard.Select(static line => line[line.IndexOf("lamp")..]));
    }
}
