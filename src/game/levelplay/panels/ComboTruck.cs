namespace Tesmer;

/// <summary>The truck that carries a word of praise on its side. Its wheels turn with the way.</summary>
internal sealed class ComboTruck : Component
{
    /// <summary>How the names of its pictures begin.</summary>
    public const string Pictures = "effects/combo-";

    private const float WayOfTurn = 2;

    /// <summary>Above the lower edge of the picture, as the sign is.</summary>
    private const float AxleHeight = 0.36f, SignHeight = 1.52f;

    private const float SignPlace = -0.9f;
    private const float WordSize = 80;

    /// <summary>What the sign has room for.</summary>
    private static readonly Vector2 _wordBox = new(410, 100);

    private static readonly float[] _axles = [-3.24f, -2.2f, 1.6f, 3.3f];

    /// <summary>The words, and the lines round their letters, which are those of the signs.</summary>
    private static readonly (TextID Text, Color Line)[] _words =
    [
        (TextID.Text_Combo_1, Color.Parse("#1B2F86")), (TextID.Text_Combo_2, Color.Parse("#8A3206")), (TextID.Text_Combo_3, Color.Parse("#3E1483")),
    ];

    private readonly Transform[] _wheels = new Transform[_axles.Length];

    /// <param name="combo">Which praise, from 0.</param>
    public void Load(int combo)
    {
        SpriteRenderer truck = Object.GetInChildren<SpriteRenderer>()!;
        truck.Sprite = Stage.Pictures.Get(Pictures + (combo + 1).ToText());
        float ground = -truck.Size.Y / 2;
        for (int i = 0; i < _axles.Length; i++)
        {
            SpriteRenderer wheel = Put<SpriteRenderer>("Wheel", _axles[i], ground + AxleHeight);
            wheel.Sprite = Stage.Pictures.Get(Pictures + "wheel");
            _wheels[i] = wheel.Transform;
        }
        TextBlock word = Put<TextRenderer>("Word", SignPlace, ground + SignHeight).Block;
        word.Size = WordSize;
        word.Box = _wordBox;
        word.BestFit = true;
        word.Look = new TextLook { Outline = _words[combo].Line };
        word.Text = TextManager.GetText(_words[combo].Text);

        T Put<T>(string name, float x, float y) where T : Renderer, new()
        {
            var part = new StageObject(name, truck.Transform);
            part.Transform.LocalPosition = new Vector3(x, y, 0);
            return part.Add<T>(renderer => (renderer.SortingLayer, renderer.SortingOrder) = (truck.SortingLayer, truck.SortingOrder + 1));
        }
    }

    protected override void OnLateFrame()
    {
        foreach (Transform wheel in _wheels)
            wheel.LocalRotation = -360 * Transform.Position.X / WayOfTurn;
    }
}
