using System.Numerics;
using SkiaSharp;

namespace TootleTown.Engine;

/// <summary>All that decides how a sprite looks in the world: two that are alike are drawn alike.</summary>
internal readonly record struct Appearance(
    Sprite? Sprite, SKImage? Pixels, Matrix3x2 Place, Color Tint, Look Look, Vector2 Size, SpriteMode Mode, float Fill, Side FillOrigin, bool FillsWindow, bool CrossesWindow);
