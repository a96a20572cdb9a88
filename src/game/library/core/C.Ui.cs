partial class C
{
    partial class App
    {
        public static readonly T.App.Plaform Plaform = T.App.Plaform.PC;
        public static readonly T.App.Payment Payment = T.App.Payment.GooglePlay;
        public static float RatioWidth => ScWidth / GcWidth;
        public static float RatioHeight => ScHeight / GcHeight;
        public static float RatioScreen => ScHeight / ScWidth;
    }
}
