partial class C
{
    partial class App
    {
        public static readonly T.App.Device Device = T.App.Device.PC;
        public static readonly T.App.Plaform Plaform = T.App.Plaform.PC;
        public static readonly T.App.Payment Payment = T.App.Payment.GooglePlay;
        public static float RatioWidth => ScWidth / GcWidth;
        public static float RatioHeight => ScHeight / GcHeight;
        /// <summary>
        /// Height divided by width, the inverse of the usual aspect ratio: a taller screen gives a
        /// larger value.
        /// </summary>
        public static float RatioScreen => ScHeight / ScWidth;
    }

    partial class Ui
    {
        public const int DefaultFontSize = 17, JPFontSize = 19, LevelUp = 1, MulLevelUp1 = 10, MulLevelUp2 = 50;

        /// <summary>
        /// Patterns for string.Format. D2 pads to two digits, so 3 of 12 reads [03/12], and it
        /// accepts only integers. F0 rounds to a whole number and the percent sign is plain text,
        /// so pass 12.6 for 13%, not .126.
        /// </summary>
        public const string
            LevelFormat = "LEVEL <color=#F8E9A0FF>{0}</color>",
            ServantLevelFormat = "{0} <color=#FFC200FF>LV</color>",
            Count1Format = " [<color=#E0DD00FF>{0}</color>/<color=#E0DD00FF>{1}</color>]",
            Count2Format = " [<color=#E0DD00FF>{0:D2}</color>/<color=#E0DD00FF>{1:D2}</color>]",
            SkillStoneFormat = "{0} : {1} [<color=#E0DD00FF>{2:F0}%</color>]",
            AwakeGradeFormat = "[ {0} {1} {2} ]",
            ColonFormat = "{0} : {1}";

        /// <summary>
        /// AlphaPer5 is half transparent, with an alpha of .5, not 5 per cent.
        /// </summary>
        public static readonly Colour
            Alpha0 = Colour.Clear,
            AlphaPer5 = Colour.White.WithAlpha(.5f),
            Alpha1 = Colour.White,
            Red = new(210, 89, 52),
            Brown = new(109, 62, 20),
            Gray = new(109, 109, 108),
            LoginGray = new(117, 117, 117);
    }
}
