/*
 * Runs the workshop's asset checks by name as tests, and tries the search for misspelt drawings on
 * small samples. A name goes to Check.FaultsOf, and the test holds when nothing comes back; two
 * more names take the same way under FontTheory. The samples go through Misspelt.FindIn, whose
 * whole answer is compared, wording included.
 */
using Tesmer;
using TootleTown.Baking;
using TootleTown.Workshop;

namespace TootleTown.Tests.Game;

/// <summary>What "workshop check" knows of the assets holds for every build; here are the checks that take no time.</summary>
public sealed class CheckTests : GameTest
{
    [Theory]
    [InlineData("files")]
    [InlineData("layouts")]
    [InlineData("words")]
    [InlineData("talks")]
    [InlineData("pages")]
    [InlineData("ids")]
    [InlineData("places")]
    [InlineData("effects")]
    [InlineData("names")]
    [InlineData("tables")]
    [InlineData("waves")]
    [InlineData("code")]
    public void AssetsAreGood(string check) => Assert.Empty(Check.FaultsOf(check));

    [FontTheory]
    [InlineData("texts")]
    [InlineData("speech")]
    public void WordsHaveRoom(string check) => AssetsAreGood(check);

    /// <summary>
    /// The drawing begins after the line break that follows the opening svg tag, so its faults
    /// carry the number 2. A null fault asks for an empty answer: names from a foreign namespace, a
    /// class and an id that is used must pass unmentioned. What stands in a style is told like an
    /// attribute: style='fill:#12345Z' is reported as fill="#12345Z".
    /// </summary>
    [Theory]
    [InlineData("<elipse rx='2' ry='2'/>", "2: <elipse> is nothing that can be drawn")]
    [InlineData("<path fil='#fff' d='M0 0h5'/>", "2: fil in <path> means nothing")]
    [InlineData("<path fill='#12345Z' d='M0 0h5'/>", "2: fill=\"#12345Z\" in <path> can't be understood")]
    [InlineData("<path fill='url(#b)' d='M0 0h5'/>", "2: nothing here has the id 'b'")]
    [InlineData("<use xlink:href='#b'/>", "2: nothing here has the id 'b'")]
    [InlineData("<path d='M0 0h5k5'/>", "2: d=\"M0 0h5k5\" in <path> can't be understood")]
    [InlineData("<image width='5' height='5' href='photo.png'/>", "2: <image> isn't found: put the picture itself into the drawing")]
    [InlineData("<text y='9'>Hi</text>", "2: <text> isn't drawn: turn letters into paths")]
    [InlineData("<g display='none'><path d='M0 0h5'/></g>", "2: <g> is hidden")]
    [InlineData("<g style='fill:#fff; visibility:hidden'><path d='M0 0h5'/></g>", "2: <g> is hidden")]
    [InlineData("<path style='fill:#12345Z' d='M0 0h5'/>", "2: fill=\"#12345Z\" in <path> can't be understood")]
    [InlineData("<g xmlns:own='urn:own' own:label='Car' class='a' style='display:inline;fill:#fff'><own:view zoom='2'/><path d='M0 0h5'/></g>", null)]
    [InlineData("<g id='a'><path fill='none' d='M0 0 5 5L9 9h3'/></g>\n<use xlink:href='#a'/>", null)]
    public void WhatADrawingSaysInVainIsTold(string drawing, string? fault) => Assert.Equal(
        fault == null ? [] : [fault],
        Misspelt.FindIn($"<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' width='9' height='9'>\n{drawing}</svg>"));
}
