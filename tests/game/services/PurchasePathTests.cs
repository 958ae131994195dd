/*
 * Tests that PathTypeIDWrap keeps the current path to a purchase and the one before it, and that
 * SetPrevious exchanges the two.
 */
using QuillmoorServer.Shared.Enum;
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Services;

/// <summary>How the game remembers by which screens a player came to a purchase.</summary>
public sealed class PurchasePathTests : PopupTest
{
    [Fact]
    public void ThePathBeforeThisOneComesBack()
    {
        PathTypeIDWrap.SetPrevious();
        Assert.Equal([PathIDType.Unknow], PathTypeIDWrap.FullPathIDType);
        PathTypeIDWrap.MenuShop();
        PathTypeIDWrap.MenuRefillLive();
        // Two rounds show an exchange, not a stack: the second SetPrevious brings back the longer
        // path, where a stack would have reached Unknow.
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal([PathIDType.Menu, PathIDType.NoMoreLive, PathIDType.Shop], PathTypeIDWrap.FullPathIDType);
            PathTypeIDWrap.SetPrevious();
            Assert.Equal([PathIDType.Menu, PathIDType.Shop], PathTypeIDWrap.FullPathIDType);
            PathTypeIDWrap.SetPrevious();
        }
        // Null is allowed as a value and is read back as the single entry Unknow.
        PathTypeIDWrap.FullPathIDType = null;
        Assert.Equal([PathIDType.Unknow], PathTypeIDWrap.FullPathIDType);
    }
}
