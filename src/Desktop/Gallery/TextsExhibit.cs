namespace Quorvel.Desktop;

/// <summary>The font in all scripts of the game, in small and large, with markup, outline and shadow.</summary>
public sealed class TextsExhibit : IExhibit
{
    private static readonly (string Text, float Size)[] Lines =
    [
        ("The quick brown fox, 0123456789", 22), ("Quick LEVEL UP! 1,234,567", 44), ("WARNING", 90),
        ("Съешь ещё этих мягких булок", 34), ("Ξεσκεπάζω την ψυχοφθόρα", 34), ("Tiếng Việt: Sẵn sàng chiến đấu", 34),
        ("敵を倒せ。日本語のテキスト", 34), ("简体中文 消灭敌人 繁體中文", 34), ("한국어 적을 물리치세요", 34), ("ภาษาไทย ทำลายศัตรูให้หมด", 34),
        ("[FFD040]Gold[-] and [b]bold[/b] and [i]slanted[/i] [40E0FF80]half[-]", 30),
    ];

    public void Show()
    {
        var y = 7f;
        foreach (var (text, size) in Lines)
        {
            y -= size / 80 + 0.35f;
            new SceneObject(text) { LocalPosition = new(0, y), LocalScale = Vector2.One / View.CanvasPerUnit }.Add(new Line { Text = text, Size = size });
        }
    }

    private sealed class Line : Drawable
    {
        public string Text = "";
        public float Size;

        private readonly TextLayout _text = new();

        protected override void Draw(DrawList list)
        {
            _text.Set(Text, new TextStyle { FontSize = Size, Outline = 3, Shadow = new(0, -3), Box = new(680, 0), Fit = TextFit.Shrink, MostLines = 1 });
            list.Text(_text, Object, Colour.White);
        }
    }
}
