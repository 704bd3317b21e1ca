namespace Brambletown.Engine; static class Seed;
